layout(location = 0) in vec4 corner; // x, z, how dark it is there, and how high the shade reaches
uniform mat4 camera;
out vec2 shade;

void main()
{
    shade = corner.zw;
    gl_Position = camera * vec4(corner.x, .04, corner.y, 1);
}
