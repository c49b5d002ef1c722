in vec2 atPixel, atPoint;
flat in vec3 greyFlatLevel;
in vec4 tintColor;
uniform sampler2D image;
out vec4 result;

#ifdef MASKED
uniform sampler2D secondImage;
uniform mat4 maskPlace;      // from pixels to the mask's own rectangle, which begins at 0
uniform vec2 maskSize;
uniform vec4 maskBorders;    // left, below, right, above, in the same measure
uniform vec4 maskPoints;     // the same, as parts of the picture
uniform vec4 maskArea;       // the picture within its texture
uniform float maskLevel;

float slice(float at, float size, float low, float high, float lowPoint, float highPoint)
{
    if (at < low) return at / low * lowPoint;
    if (at > size - high) return 1. - (size - at) / high * highPoint;
    return mix(lowPoint, 1. - highPoint, (at - low) / max(size - low - high, .0001));
}

float visible()
{
    vec2 at = (maskPlace * vec4(atPixel, 0, 1)).xy;
    if (any(lessThan(at, vec2(0))) || any(greaterThan(at, maskSize))) return 0.;
    vec2 point = vec2(slice(at.x, maskSize.x, maskBorders.x, maskBorders.z, maskPoints.x, maskPoints.z),
        slice(at.y, maskSize.y, maskBorders.y, maskBorders.w, maskPoints.y, maskPoints.w));
    // In a small version the next picture in the texture begins right at the edge, and would shine through as a thin line.
    vec2 rim = .5 * exp2(ceil(maskLevel)) / vec2(textureSize(secondImage, 0));
    vec2 low = min(maskArea.xy, maskArea.zw) + rim, high = max(maskArea.xy, maskArea.zw) - rim;
    return textureLod(secondImage, clamp(mix(maskArea.xy, maskArea.zw, point), low, high), maskLevel).a;
}
#endif

void main()
{
    vec4 color = textureLod(image, atPoint, greyFlatLevel.z);
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(.3, .59, .11))), greyFlatLevel.x);
    color.rgb = mix(color.rgb, vec3(color.a), greyFlatLevel.y);
    result = color * tintColor;
#ifdef MASKED
    result *= visible();
#endif
}
