/*
 * Spells field names as the texts that a request for profiles can list, such as the one
 * WqApi.getProfiles joins with commas.
 */
namespace engine.core.social.wrappers.wq;

/// <summary>What can be asked of somebody.</summary>
public static class UserFields
{
    public const string HAS_APP = "hasApp";
    public const string DISPLAY_NAME = "nickname";
    public const string ID = "id";
    public const string PROFILE_IMAGE_URL = "thumbnailUrl";
    public const string PROFILE_URL = "profileUrl";
    public const string AGE = "age";
    public const string DATE_OF_BIRTH = "dateOfBirth";
    public const string GENDER = "gender";
}
