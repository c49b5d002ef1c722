layout(location = 0) in vec3 corner; // x, z and how dark it is there
uniform mat4 camera;
out float darkness;

void main()
{
    darkness = corner.z;
    gl_Position = camera * vec4(corner.x, .04, corner.y, 1);
}
