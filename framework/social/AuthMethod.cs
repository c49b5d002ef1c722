namespace engine.core.social;

/// <summary>How the login server has to check a token.</summary>
public enum AuthMethod
{
    local_auth = 0,
    admin_auth = 1,
    fb_token = 2,
    vk_key = 3,
    gd_key = 4,
    fb_key = 5,
    device_id = 6,
    mobage_id = 7,
    gpg_id = 8,
    igc_id = 9,
    od_key = 10,
    dr_key = 11,
    pl_key = 12,
    mbwg_key = 13,
    mxwg_key = 14,
    yg_key = 15,
}
