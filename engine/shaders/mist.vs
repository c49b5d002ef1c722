uniform float _CustomTime; // seconds since it began to clear
out vec3 mist; // where it is, and how thick
out float leaving;

void main()
{
    vec3 point = (place * vec4(cornerPosition, 1)).xyz;
    float gone = smoothstep(0, 1.6, _CustomTime - cornerImage.x);
    float thick = mix(cornerPaint.r, cornerPaint.g, gone);
    leaving = max(cornerPaint.r - cornerPaint.g, 0) * gone * (1 - gone) * 4;
    point.y = smoothstep(0, 1, thick) * 1.5 + leaving * 1.3 + thick * wave(point.x * .5 + wave(point.z * .4) + time * .25) * .18;
    mist = vec3(point.xz, thick);
    gl_Position = camera * vec4(point, 1);
}
