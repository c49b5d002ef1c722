/*
 * Names the controllers that prepareUrl puts behind the server's address, before the query.
 */
namespace engine.core.actionProcessor;

/// <summary>The server's doors.</summary>
public static class Controller
{
    /// <summary>
    /// Called by invokeController, which names the wanted controller in "assync_invoke".
    /// </summary>
    public const string PROCESS = "process";
    /// <summary>
    /// Takes the "save_game" commands and the batch that sendEverything gathers.
    /// </summary>
    public const string PROCESS_ACTION = "process_action";
    public const string GET_USER_DATA = "get_user_data";
    public const string GET_FRIEND_MARKET_DATA = "get_friend_market_data";
    public const string CHECK_UNION_NAME = "check_union_name";
    public const string GET_PREFERRED_UNIONS = "get_user_preferred_unions";
    public const string GET_UNION_INFO = "get_union_info";
    public const string GET_UNIONS_BY_NAME_PART = "get_unions_by_name_part";
    public const string GET_UNIONS_BY_PARAMETERS = "get_unions_by_parameters";
}
