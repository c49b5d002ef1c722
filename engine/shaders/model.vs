out vec3 point;
out vec3 normal;
out vec4 paint;
#ifdef PICTURE
uniform vec4 _MainTex_ST;
out vec2 onPicture;
#endif
#ifdef GUST
uniform float _Amplitude;
uniform float _Speed;
uniform float _DirectionAngle;
uniform float _ObjectHeight;
uniform float _CustomTime;
#endif
#ifdef STRETCH
uniform float _DeformFactor;
uniform float _ObjectHeight;
#endif

void main()
{
    point = (place * vec4(cornerPosition, 1)).xyz;
    float wind = sin(time * 1.6 + point.x * .7 + point.z * .5) + .4 * sin(time * 3.7 + point.x * 3 + point.z * 2);
    point.xz += vec2(.07, -.04) * wind * cornerNormal.w * max(point.y, 0);
#ifdef GUST
    float bend = clamp(point.y / max(_ObjectHeight, .01), 0, 1);
    float phase = _Speed * _CustomTime * 4;
    vec2 way = vec2(cos(radians(_DirectionAngle)), sin(radians(_DirectionAngle)));
    point.xz += way * _Amplitude * bend * bend * (sin(phase) + .3 * sin(phase * 2.3 + point.x * 4 + point.z * 3));
#endif
#ifdef STRETCH
    point.y = min(point.y, 0) + max(point.y, 0) * mix(1, _DeformFactor, clamp(point.y / max(_ObjectHeight, .01) + .5, 0, 1));
#endif
    normal = mat3(place) * cornerNormal.xyz;
    paint = cornerPaint;
#ifdef PICTURE
    onPicture = cornerImage * _MainTex_ST.xy + _MainTex_ST.zw;
#endif
    gl_Position = camera * vec4(point, 1);
}
