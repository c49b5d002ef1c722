uniform vec4 _Speed1;
out vec3 color;
out vec4 water; // along and across the crests, how far the shore is, in tiles, and how close a reef lies under the surface
out vec4 screen;

void main()
{
    vec3 point = (place * vec4(cornerPosition, 1)).xyz;
    float shore = cornerImage.x;
    float swell = wave(point.x * .9 + point.z * .5 + time * .7) + wave(point.z * 1.3 - point.x * .4 - time * .5);
    const vec3 shallow = vec3(.45, .92, .87);
    color = mix(shallow, vec3(.22, .73, .96), smoothstep(.8, 3.0, shore));
    color = mix(color, vec3(.17, .55, .93), smoothstep(2.5, 9.0, shore + swell * .3));
    color = mix(color, shallow, cornerImage.y * .8) * daylight;
    water = vec4(point.x + point.z, point.x - point.z, shore, cornerImage.y);
    screen = gl_Position = camera * vec4(point, 1);
}
