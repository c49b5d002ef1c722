out float darkness;

void main()
{
    darkness = cornerPaint.r;
    gl_Position = camera * place * vec4(cornerPosition, 1);
}
