// The ground covers most of the picture: light per corner is enough and much cheaper.
out vec3 color;
out vec4 screen;
#ifdef PICTURE
uniform vec4 _MainTex_ST;
out vec2 onPicture;
#else
uniform vec4 _Haze; // where nobody can ever go, and where nobody can go yet
#endif

void main()
{
    vec4 point = place * vec4(cornerPosition, 1);
    vec3 painted = underSnow(cornerPaint.rgb, cornerNormal.xyz, point.xz, thickOnLand(cornerPaint.rgb));
    color = underClouds(painted * sqrt(lightOn(cornerNormal.xyz, 1)), point.xz, time);
#ifdef PICTURE
    onPicture = cornerImage * _MainTex_ST.xy + _MainTex_ST.zw;
#else
    vec2 haze = cornerImage * _Haze.xy;
    float thick = max(haze.x, haze.y), green = clamp((painted.g - max(painted.r, painted.b)) * 20 + .2, 0, 1);
    color = inHaze(color, thick) + vec3(.17, .03, .12) * daylight * thick * (1 - green); // a green haze would make sand and snow look dirty
#endif
    screen = gl_Position = camera * point;
}
