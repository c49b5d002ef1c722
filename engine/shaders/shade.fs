in float darkness;
out vec4 finalColor;

void main()
{
    finalColor = vec4(1 - .46 * smoothstep(0.0, 1.0, darkness)); // the sunlight that is left
}
