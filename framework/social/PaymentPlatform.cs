namespace engine.core.social;

/// <summary>Who takes the money. The numbers differ from those of <see cref="GamePlatform"/>.</summary>
public enum PaymentPlatform
{
    _QV_ = 0,
    _VK_ = 1,
    _AN_ = 2,
    _IP_ = 3,
    _FB_ = 4,
    _OD_ = 5,
    _HW_ = 6,
    _DR_ = 7,
    _GS_ = 8,
    _AZ_ = 9,
    _MB_ = 10,
    _MBWG_ = 11,
    _MXWG_ = 12,
    _CB_ = 13,
    _PL_ = 14,
    _GD_ = 15,
    _YG_ = 16,
}
