layout(location = 0) in vec4 corner; // x, z, how dark it is there, and how high the shade reaches, with 64 for each unit that its ground lies higher
uniform mat4 camera;
out vec2 shade;

void main()
{
    float ground = floor(corner.w / 64);
    shade = vec2(corner.z, corner.w - 64 * ground);
    gl_Position = camera * vec4(corner.x, ground + .04, corner.y, 1);
}
