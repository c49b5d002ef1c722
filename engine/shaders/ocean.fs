in vec3 color;
in vec4 water;
in vec4 screen;
uniform sampler2D image; // sunlight
uniform float time;
uniform vec4 _Speed1;
uniform float _Alpha;
out vec4 finalColor;

void main()
{
    // Short bright crests that drift across open water, seen as lying strokes by the camera.
    vec2 drift = _Speed1.xy * time;
    float crest = wave(water.y * 2.6 + wave(water.x * .8) * .9 - drift.y * 5) * wave(water.x * .45 + water.y * .21 + drift.x * 2.5) * wave(water.x * .23 - water.y * .37);
    float shore = water.z;
    vec3 seen = color + vec3(.10, .16, .07) * smoothstep(.66, .76, crest) * clamp(shore * .5 - 1.25, 0, 1) * (1 - water.w);
    float swell = wave(water.x + time * .6);
    float surf = smoothstep(.12, .04, abs(shore - 1.15 - .10 * wave(time * .9 + swell)));
    float ring = smoothstep(.10, .03, abs(shore - 1.9 - .25 * wave(time * .6 + swell * .8))) * .45;
    float depth = mix(.65 * _Alpha, 1, clamp(shore * .6 - .54, 0, 1) * (1 - .8 * water.w)); // shallow water shows what lies under it
    finalColor = vec4(inShadow(mix(seen, vec3(1), max(surf, ring)), image, screen), 1) * max(depth, surf);
}
