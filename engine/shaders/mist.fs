in vec3 mist;
in float leaving;
uniform float time;
out vec4 finalColor;

float dome(vec2 at)
{
    at = fract(at) - .5;
    return 1 - 3.2 * dot(at, at);
}

// Round heads of cloud, large ones and small ones on them, that slowly roll.
float heads(vec2 at)
{
    at += vec2(wave(at.y * .7 + time * .10), wave(at.x * .6 - time * .08)) * .45;
    float large = max(dome(at * .21), dome(mat2(.8, .6, -.6, .8) * at * .25 + .4));
    float small = max(dome(at * .52 + .3), dome(mat2(.6, -.8, .8, .6) * at * .58));
    return large * .7 + small * .3;
}

void main()
{
    float thick = mist.z;
    vec2 at = mist.xy + vec2(.12, -.08) * time;
    float height = heads(at), light = clamp((height - heads(at + normalize(toSun.xz) * .6)) * 1.3 + .55 + height * .2, 0, 1);
    float cover = smoothstep(.0, .30, thick + (height - .75) * min(thick * 2, .35));
    vec3 color = mix(vec3(.70, .80, .95), vec3(1, .995, .98), light);
    vec3 dawn = vec3(1, .90, .74); // the sun shines through where it is thin
    color = mix(color, color * dawn + .04, max(1 - smoothstep(.0, .5, thick), leaving) * .75);
    finalColor = vec4(min(color, 1), 1) * cover * (1 - leaving * .25);
}
