// The ground covers most of the picture: light per corner is enough and much cheaper.
out vec3 color;
out vec4 screen;
#ifdef PICTURE
uniform vec4 _MainTex_ST;
out vec2 onPicture;
#endif

void main()
{
    vec4 point = place * vec4(cornerPosition, 1);
    vec3 painted = underSnow(cornerPaint.rgb, cornerNormal.xyz, point.xz, thickOnLand(cornerPaint.rgb));
    color = underClouds(painted * sqrt(lightOn(cornerNormal.xyz, 1)), point.xz, time);
#ifdef PICTURE
    onPicture = cornerImage * _MainTex_ST.xy + _MainTex_ST.zw;
#endif
    screen = gl_Position = camera * point;
}
