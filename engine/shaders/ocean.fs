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
    float surf = 0, ring = 0;
    if (shore < 3)
    {
        // Every stretch of the beach has its own waves: foam runs up, frays, and is gone before the next one comes.
        float turn = time * .55 + water.x * .21 + wave(water.y * .17) * 1.4;
        float coming = wave(turn), lace = wave(water.x * 3.3 + wave(water.y * 2.1) * 1.2) * wave(water.y * 3.7 - water.x * .9 + time * .3);
        float width = .085 + .045 * coming;
        surf = smoothstep(width, width * .35, abs(shore - 1.2 + .16 * coming + .05 * lace)) * clamp(.62 + .5 * coming + .3 * lace, .12, 1);
        float nearing = fract(turn * .159155 + .1); // the next one rolls in from outside
        ring = smoothstep(.09, .03, abs(shore - 2.5 + nearing * 1.1 + .06 * lace)) * nearing * (1 - nearing) * 2.2 * clamp(.7 + lace, 0, 1);
    }
    float depth = mix(.65 * _Alpha, 1, clamp(shore * .6 - .54, 0, 1) * (1 - .8 * water.w)); // shallow water shows what lies under it
    finalColor = vec4(inShadow(mix(seen, daylight, max(surf, ring)), image, screen), 1) * max(depth, surf);
}
