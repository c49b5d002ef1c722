namespace engine.core.social;

/// <summary>Where the running build is sold or shown.</summary>
public enum GamePlatform
{
    _VK_ = 0,
    _AN_ = 1,
    _IP_ = 2,
    _FB_ = 3,
    _OD_ = 4,
    _QV_ = 5,
    _DR_ = 6,
    _HW_ = 7,
    _GS_ = 8,
    _AZ_ = 9,
    _MB_ = 10,
    _CB_ = 11,
    _MBWG_ = 12,
    _MXWG_ = 13,
    _AD_ = 14,
    _PL_ = 15,
    _GD_ = 16,
    _YG_ = 17,
}
