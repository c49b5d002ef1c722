out vec2 onPicture;
out vec3 paint;
uniform vec4 _MainTex_ST;

void main()
{
    onPicture = cornerImage * _MainTex_ST.xy + _MainTex_ST.zw;
    paint = cornerPaint.rgb;
    gl_Position = camera * place * vec4(cornerPosition, 1);
}
