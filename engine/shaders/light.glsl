uniform vec3 toSun;
uniform vec3 daylight; // white at noon, golden in the evening
uniform float snow; // how much of it lies, from 0 to 1

const vec3 sunLight = vec3(.74, .62, .42);
const vec3 skyLight = vec3(.45, .51, .64);
const vec3 groundLight = vec3(.50, .44, .48);
const vec3 shadow = vec3(.07, .26, .26);

// Like a sine, but made of parabolas: a processor that draws has no sines to spare.
float wave(float angle)
{
    float turn = fract(angle * .159155 + .5) * 2 - 1;
    return 4 * turn * (1 - abs(turn));
}

// The light of the day, in which wide soft clouds drift over the land: what is under them looks a little cooler.
vec3 underClouds(vec3 color, vec2 at, float time)
{
    at += vec2(-.35, .5) * time;
    float cloud = wave(at.x * .11 + wave(at.y * .08)) * wave(at.y * .13 + wave(at.x * .06 + 2));
    return color * daylight * (1 - vec3(.10, .10, .04) * smoothstep(0, .8, cloud));
}

vec3 lightOn(vec3 normal, float sunlight)
{
    float sun = sunlight * max(dot(normal, toSun) * .62 + .38, 0); // wraps around the edge of the shade
    return mix(groundLight, skyLight, normal.y * .5 + .5) + sunLight * sun;
}

// How much sunlight reaches a point above the ground, from 0 to 1. Whoever throws a shadow on it is higher than it is, on the same ray.
float sunAt(float height, vec4 screen, vec4 fall, sampler2D sunlight)
{
    height = max(height, 0);
    vec4 ground = screen + fall * height;
    float shade = 8 - 8 * textureLod(sunlight, ground.xy / ground.w * .5 + .5, 0).g;
    return 1 - clamp((shade - height) * 3 - .3, 0, 1);
}

// How a painted thing looks from a place. Light adds up properly on squared colours.
vec3 lit(vec3 color, float shine, vec3 normal, vec3 toEye, float sun)
{
    float edge = 1 - max(dot(normal, toEye), 0);
    float rim = edge * edge * edge * (normal.y * .4 + .6) * min(shine * 5, 1);
    float gloss = max(dot(normal, normalize(toSun + toEye)), 0);
    gloss *= gloss * gloss;
    gloss *= gloss;
    gloss *= gloss;
    gloss *= gloss; // to the 24th
    return sqrt(color * color * lightOn(normal, sun) + skyLight * rim * .35 + sunLight * gloss * shine * sun * .5);
}

// Where sunlight is missing, the blue of the sky takes its place. The map holds how much sunlight reaches the ground, all over the picture.
vec3 inShadow(vec3 color, sampler2D sunlight, vec4 screen)
{
    return mix(shadow, color, texture(sunlight, screen.xy / screen.w * .5 + .5).r);
}

float darkness()
{
    return clamp(3.75 - 4.4 * daylight.r, 0, 1);
}

// In the dark, lamps and windows are lit: gold that shines as nothing else does, and glass.
vec3 litUp(vec3 color, vec4 paint, float upwards)
{
    float dark = darkness();
    if (dark == 0 || paint.a < .87) return color;
    bool isLamp = paint.a > .97 && paint.r > paint.g && paint.g > paint.b * 1.3, isGlass = paint.a < .93 && paint.b > paint.r * 1.5 && upwards < .6; // what looks up is a pond
    return isLamp || isGlass ? mix(color, vec3(1, .87, .52), dark) : color;
}

// What is out of reach stands in the haze of a summer's day.
vec3 inHaze(vec3 color, float thick)
{
    return mix(color, vec3(.80, .92, .84) * daylight, thick);
}

// What is under the pointer shines: a pale colour lights up the thing's own colours, a strong one covers them.
vec3 highlight(vec3 color, vec4 tint, float strength)
{
    float pale = 1 - max(max(tint.r, tint.g), tint.b) + min(min(tint.r, tint.g), tint.b);
    float grey = dot(color, vec3(.3, .59, .11));
    vec3 lit = max(mix(vec3(grey), color, 1.18), 0) * (1 + tint.rgb * vec3(.5, .4, .16)) + vec3(.05, .035, 0) * tint.rgb; // like the evening sun: warmer, never paler
    vec3 covered = (color + tint.rgb * (1.1 - color) * .26) * (tint.rgb * .6 + .4);
    vec3 shining = mix(covered, lit, pale);
    return mix(color, shining, strength);
}

// Snow lies in soft patches on what faces the sky, and melts first where the ground is trodden or dug: what isn't green there shows through.
vec3 underSnow(vec3 color, vec3 normal, vec2 at, float thick)
{
    float patches = wave(at.x * .9 + wave(at.y * .7)) * wave(at.y * 1.1 + wave(at.x * .8 + 1.3));
    return mix(color, vec3(.90, .945, 1), smoothstep(.35, .8, normal.y + patches * .15) * thick * snow);
}

// On the land itself, by its own colour.
float thickOnLand(vec3 color)
{
    return mix(.45, .94, smoothstep(0, .12, color.g - color.r));
}
