/*
 * Sends the login server's requests (login, admin_login, check, bind, update_credentials) and
 * turns each answer into a call of onSuccess or onError. A request's fields are built by identity
 * or add, go out through sendAuthRequest, are parsed by read, and are judged by readLogin,
 * readResult or the caller's own lambda. Only login does more: it first runs bringFarm, which may
 * move a farm from a former secret to the present one. The class keeps no state of its own; a
 * failed load moves on the shared list of login servers.
 */
using engine.core.utils.log;

namespace engine.core.social;

/// <summary>Asks the login server: who has which farm, and the key to it. Secrets travel in the form alone, never in an address or a log.</summary>
public sealed class ServerAuth
{
    private const int RETRIES = 10;
    /// <summary>
    /// Reported when the server turns a request down but gives no "error" text.
    /// </summary>
    private const string INVALID_RESPONSE = "Invalid response from auth server";

    private static readonly Logger logger = Logger.get(LogTag.AUTH);

    public static ServerAuth instance => GameRoot.single<ServerAuth>();

    /// <summary>
    /// The login request waits until bringFarm calls back. Nothing that goes wrong in there reaches
    /// onError, so the outcome rests on the login answer alone. The former secrets are copied into
    /// a list because bringFarm needs their count and picks them by index.
    /// </summary>
    public void login(Credentials credentials, PaymentPlatform paymentPlatform, GamePlatform gamePlatform, Action<LoginInfo> onSuccess, Action<string> onError)
    {
        logger.info($"login {credentials.method} {credentials.userID}");
        bringFarm(credentials, [.. ServerSecret.formerOnes(credentials)], () =>
        {
            var fields = identity("", credentials);
            fields["payment_platform"] = paymentPlatform.ToString();
            fields["game_platform"] = gamePlatform.ToString();
            sendAuthRequest("login", fields, answer => readLogin(answer, onSuccess, onError), onError);
        });
    }

    /// <summary>
    /// Whoever was here before keeps his farm. An older secret is shown only to a server that knows the player and refuses the new one.
    /// </summary>
    private void bringFarm(Credentials credentials, List<string> former, Action then)
    {
        // With no former secrets there is nothing to look for, and the login goes out without an
        // extra check.
        if (former.Count == 0)
            then();
        else
            ask(-1);

        // The value -1 stands for the present secret, 0 and up for an index in former. With two
        // former secrets the checks run -1, 0, 1, each one only after the one before was refused;
        // at 1 there is no next, and the login follows.
        void ask(int tried)
        {
            var fields = identity("", credentials);
            if (tried >= 0)
                fields["secret"] = former[tried];
            sendAuthRequest("check", fields, answer =>
            {
                // Only a refusal leads to the next secret. A farm found at -1 already belongs to
                // the present secret and needs no move; one found at 0 or later does. An empty
                // array, another error or a failed load goes straight on to the login.
                if (answer.getText("error") == ServerSecret.REFUSED && tried + 1 < former.Count)
                    ask(tried + 1);
                else if (tried >= 0 && answer is { isArray: true, count: > 0 })
                    move(answer[0].getText("farm_id"), former[tried]);
                else
                    then();
            }, _ => then());
        }

        // Old and new identity differ in the secret alone. The line that sets old_secret has to
        // follow the first add, which writes the present secret there. Whether the bind succeeds
        // or fails, the login goes on.
        void move(string farmID, string secret)
        {
            var fields = new URLVariables("farm_id", farmID);
            add(fields, "old_", credentials);
            fields["old_secret"] = secret;
            add(fields, "new_", credentials);
            sendAuthRequest("bind", fields, _ => then(), _ => then());
        }
    }

    /// <summary>
    /// Goes straight to the request without bringFarm, so former secrets are not tried here. An
    /// unknown last platform is sent as empty text.
    /// </summary>
    public void adminLogin(Credentials credentials, string? lastSocialPlatform, Action<LoginInfo> onSuccess, Action<string> onError)
    {
        logger.info($"admin_login {credentials.method} {credentials.userID}");
        var fields = identity("", credentials);
        fields["last_social_platform"] = lastSocialPlatform ?? "";
        sendAuthRequest("admin_login", fields, answer => readLogin(answer, onSuccess, onError), onError);
    }

    /// <summary>Whether the identity has a farm. The answer may be none.</summary>
    public void check(Credentials credentials, Action<FarmInfo?> onSuccess, Action<string> onError)
    {
        logger.info($"Invoking check credentials={credentials}");
        sendAuthRequest("check", identity("", credentials), answer =>
        {
            // A list is the valid form: an empty one means no farm and gives null, otherwise its
            // first element is read. Anything else, an error object included, is reported as
            // invalid.
            if (!answer.isArray)
            {
                onError("invalid data received from server");
                return;
            }
            // The try spans onSuccess too, so an exception from the caller's own callback also
            // ends in onError.
            try
            {
                logger.info(answer.count == 0 ? "no farm found on server" : "returning farmInfo from server");
                onSuccess(answer.count == 0 ? null : FarmInfo.fromJSON(answer[0]));
            }
            catch (Exception error) // whoever waits for it has to hear of it
            {
                string message = $"invalid auth server response: '{answer.toText()}'";
                logger.error($"{message} ({error.Message})");
                onError(message);
            }
        }, onError);
    }

    /// <summary>
    /// Moves farmID from one identity to another. Both travel in one form, kept apart by the
    /// prefixes old_ and new_.
    /// </summary>
    public void bind(string farmID, Credentials old, Credentials newOne, Action onSuccess, Action<string> onError)
    {
        logger.info($"Invoking bind with farmID={farmID}, c1={old}, c2={newOne}");
        var fields = new URLVariables("farm_id", farmID);
        add(fields, "old_", old);
        add(fields, "new_", newOne);
        sendAuthRequest("bind", fields, answer => readResult(answer, () =>
        {
            logger.info($"farm {farmID} was successfully bound to {newOne.socialPlatform}:{newOne.userID}");
            onSuccess();
        }, onError), onError);
    }

    public void updateCredentials(Credentials credentials, string serverCredentials, Action onSuccess, Action<string> onError)
    {
        var fields = identity("", credentials);
        fields["credentials"] = serverCredentials;
        sendAuthRequest("update_credentials", fields, answer => readResult(answer, () =>
        {
            logger.info("Server credentials were updated successfully");
            onSuccess();
        }, onError), onError);
    }

    /// <summary>
    /// The request's name is appended to the base address as it is. On a failed load the next login
    /// server is selected before onError runs, so a caller that tries again from there does so
    /// after the switch.
    /// </summary>
    public void sendAuthRequest(string request, URLVariables fields, Action<Json> onSuccess, Action<string> onError)
    {
        var loader = GameContext.downloadersProvider.getDataLoader();
        string address = StaticConfig.LOADER_PARAMS.authServerUrl + request;
        loader.load(address, fields, ResourceType.TEXT, null, provider => read(provider.getData(address) as string ?? "", onSuccess, onError), error =>
        {
            logger.error("Auth request error: " + error);
            StaticConfig.LOADER_PARAMS.authServers.selectNext();
            onError(error);
        }, null, RETRIES);
    }

    /// <summary>
    /// onSuccess is called outside the try, so that an exception thrown by a callback isn't
    /// reported as an answer that can't be parsed.
    /// </summary>
    private static void read(string text, Action<Json> onSuccess, Action<string> onError)
    {
        Json answer;
        try
        {
            answer = Json.parse(text);
        }
        catch (Exception error)
        {
            // The text itself may hold the player's keys.
            string message = $"Cant parse auth server response ({LogSecrets.mask(text)}): '{error.Message}'";
            logger.error(message);
            onError(message);
            return;
        }
        onSuccess(answer);
    }

    /// <summary>
    /// An answer counts as a login only if it names a farm. LoginInfo.fromJSON also stores the
    /// language and the salt for rolls, so it must not run on a refusal.
    /// </summary>
    private static void readLogin(Json answer, Action<LoginInfo> onSuccess, Action<string> onError)
    {
        if (answer.isObject && answer.getText("farm_id") != "")
            onSuccess(LoginInfo.fromJSON(answer));
        else
            onError(answer.getText("error", INVALID_RESPONSE));
    }

    private static void readResult(Json answer, Action onSuccess, Action<string> onError)
    {
        if (answer.getText("result") == "ok")
            onSuccess();
        else
            onError(answer.getText("error", INVALID_RESPONSE));
    }

    private static URLVariables identity(string prefix, Credentials credentials)
    {
        var fields = new URLVariables();
        add(fields, prefix, credentials);
        return fields;
    }

    /// <summary>
    /// The prefix "old_" gives old_method, old_uid and old_secret; an empty one gives the plain
    /// names. The secret comes from ServerSecret.of and not from the token directly, because a
    /// guest shows some servers a derived one.
    /// </summary>
    private static void add(URLVariables fields, string prefix, Credentials credentials)
    {
        fields[prefix + "method"] = credentials.method.ToString();
        fields[prefix + "uid"] = credentials.userID;
        fields[prefix + "secret"] = ServerSecret.of(credentials);
    }
}
