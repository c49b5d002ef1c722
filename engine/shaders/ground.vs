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
    vec3 up = vec3(cornerNormal.x, max(cornerNormal.y, .7), cornerNormal.z); // a bare edge would run like a green thread along every shore
    vec3 painted = underSnow(cornerPaint.rgb, up, point.xz, thickOnLand(cornerPaint.rgb));
    color = underClouds(painted * sqrt(lightOn(cornerNormal.xyz, 1)), point.xz, time);
#ifdef PICTURE
    onPicture = cornerImage * _MainTex_ST.xy + _MainTex_ST.zw;
#else
    vec2 haze = min(cornerImage * 2, 1) * _Haze.xy; // it is thick soon, or a path would seem to go on
    float thick = max(haze.x, haze.y), green = clamp((painted.g - max(painted.r, painted.b)) * 20 + .2, 0, 1);
    color = mix(mix(color, vec3(.97, .95, .96) * daylight, thick * 1.5), inHaze(color, thick), green); // a green haze would make sand and snow look dirty
#endif
    screen = gl_Position = camera * point;
}
