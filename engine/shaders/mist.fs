in vec3 mist;
in float leaving;
uniform float time;
out vec4 finalColor;

float head(vec2 at)
{
    at = fract(at) - .5;
    float high = max(1 - 4 * dot(at, at), 0);
    return high * high * (3 - 2 * high);
}

// Round heads of cloud of all sizes, that slowly roll through each other.
float heads(vec2 at)
{
    at += vec2(wave(at.y * .31 + time * .10), wave(at.x * .27 - time * .08)) * .9;
    return head(at * .135) * .42 + head(mat2(.8, .6, -.6, .8) * at * .17 + .4) * .36 + head(mat2(.6, -.8, .8, .6) * at * .24 + .7) * .26 + head(mat2(.28, .96, -.96, .28) * at * .43) * .13;
}

void main()
{
    float thick = mist.z;
    vec2 at = mist.xy + vec2(.12, -.08) * time;
    float height = heads(at), light = clamp((height - heads(at + normalize(toSun.xz) * .9)) * 1.5 + .45 + height * .5, 0, 1);
    float cover = smoothstep(.02, .34, thick + (height - .55) * min(thick * 2.4, .6));
    vec3 color = mix(vec3(.78, .86, .97), vec3(1, .995, .98), light);
    vec3 dawn = vec3(1, .91, .77); // the sun shines through where it is thin
    color = mix(color, color * dawn + .04, max(1 - smoothstep(.0, .5, thick), leaving) * .75);
    finalColor = vec4(min(color, 1), 1) * cover * (1 - leaving * .25);
}
