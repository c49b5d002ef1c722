in vec3 point;
in float shore;
in vec4 screen;
uniform sampler2D image; // sunlight
uniform float time;
uniform vec4 _Speed1;
uniform float _Alpha;
out vec4 finalColor;

void main()
{
    vec2 drift = _Speed1.xy * time * 5;
    float swell = sin(point.x * .9 + point.z * .5 + time * .7) + sin(point.z * 1.3 - point.x * .4 + drift.y);

    vec3 color = mix(vec3(.45, .92, .87), vec3(.22, .73, .96), smoothstep(.8, 3.0, shore));
    color = mix(color, vec3(.17, .55, .93), smoothstep(2.5, 9.0, shore + swell * .3));

    // Short bright crests that drift across open water, seen as lying strokes by the camera.
    vec2 across = vec2(point.x + point.z, point.x - point.z);
    float crest = sin(across.y * 2.6 + sin(across.x * .8) * .9 - drift.y) * sin(across.x * .45 + across.y * .21 + drift.x * .5) * sin(across.x * .23 - across.y * .37);
    color += vec3(.10, .16, .07) * smoothstep(.66, .76, crest) * smoothstep(2.5, 4.5, shore);

    float surf = smoothstep(.12, .04, abs(shore - 1.15 - .10 * sin(time * .9 + swell)));
    float ring = smoothstep(.10, .03, abs(shore - 1.9 - .25 * sin(time * .6 + swell * .8))) * .45;
    float depth = mix(.65 * _Alpha, 1, smoothstep(.9, 2.6, shore)); // shallow water shows the sand
    color = inShadow(mix(color, vec3(1), max(surf, ring)), image, screen);
    finalColor = vec4(color, 1) * max(depth, surf);
}
