/*
 * Checks what the local storage and the device's own files keep from one start to the next. Each
 * call of Use makes a new provider over the same temporary folder, so what a later call finds has
 * come through the disk. Between calls the tests delete or spoil files, or put a folder in the way
 * of a write. The last tests work on DeviceFiles directly, which holds the device's id, the guest
 * and the key for secrets.
 */
using engine.core.localstorage;
using tamvikwrapper.storage;

namespace larkmoor.tests;

/// <summary>What a player finds again at the next start, and who else can read it.</summary>
public sealed class StorageTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("larkmoor-store").FullName;
    private readonly TestGame game = new();

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// One call stands for one start of the game: the provider is disposed at the end, after a
    /// frame has run.
    /// </summary>
    private void Use(Action<LocalStorageProvider> use)
    {
        using var storage = new TamvikLocalStorageProvider(folder);
        use(storage);
        game.Frame();
    }

    [Fact]
    public void SettingsAreThereAgain()
    {
        Use(storage =>
        {
            // What an empty folder gives, before anything is set.
            Assert.Equal((true, 1, 1f, 0.32f, null), (storage.isFirstAppOpen, storage.enabledNotifications, storage.soundVolume, storage.musicVolume, storage.lastDeviceID));
            storage.analyticsID = "me";
            storage.musicVolume = 0.5f;
            storage.setLocalStore("game_config_settings", Json.obj(("config_data", Json.obj(("a", 1)))));
            var store = storage.getLocalStore("mine");
            storage.setLocalStore("mine", store.set("x", 1));
            // The same object is handed out before and after the save, so whoever holds the store
            // doesn't keep an outdated copy.
            Assert.Same(store, storage.getLocalStore("mine"));
            // A list where a store belongs: the next start reads it as an empty store and doesn't
            // fail.
            storage.setData("broken", Json.array());
            // The text begins with a byte order mark, which must not keep the next start from
            // reading it.
            storage.keepLocalization(Json.obj(("key", "text")), "\uFEFF{ \"key\": \"text\" }");
        });
        Use(storage =>
        {
            // What was set as analyticsID comes back as lastDeviceID.
            Assert.Equal((false, "me", 0.5f), (storage.isFirstAppOpen, storage.lastDeviceID, storage.musicVolume));
            Assert.Equal((1, 1, 0), (storage.configData!.getInt("a"), storage.getLocalStore("mine").getInt("x"), storage.getLocalStore("broken").count));
            Assert.Equal("text", storage.localizationData!.getText("key"));
            storage.deleteKey("mine");
            storage.deleteKey("game_config_settings");
            // A deleted key gives an empty object through getData, but null through configData.
            Assert.Equal((false, 0, null), (storage.hasKey("mine"), storage.getData("mine").count, storage.configData));
            // A text stands where a number belongs, so the value of an empty folder, 1, is used
            // and not 3.
            storage.setLocalStore("game_settings", Json.obj(("enabled_notifications", "3")));
            Assert.Equal(1, storage.enabledNotifications);
        });
    }

    /// <summary>A disk that is full, or gone: who waits for it must not go on as if all were safe.</summary>
    [Fact]
    public void WhoWaitsForASaveHearsWhenItFailed()
    {
        using var storage = new TamvikLocalStorageProvider(folder);
        // Deleted after the provider is open, so that only the save itself can fail.
        Directory.Delete(folder, true);
        storage.setLocalStore("play", Json.obj(("a", 1)));
        string? end = null;
        storage.saveAnd(() => end = "written", () => end = "failed");
        // The answer comes while frames run, not necessarily within saveAnd.
        Assert.True(Patience.Until(() => end != null, () => game.Frame()));
        Assert.Equal("failed", end);
        // Dispose deletes the folder and would throw if it were missing.
        Directory.CreateDirectory(folder);
    }

    [Fact]
    public void SecretsAreReadableOnThisDeviceAlone()
    {
        var written = new Credentials { userID = "farmer", token = "open sesame", method = AuthMethod.device_id, socialPlatform = SocialPlatform.NONE };
        Use(storage => storage.socialPlatformCredentials = written);
        foreach (string file in Directory.GetFiles(Path.Combine(folder, "store"), "*.value"))
            Assert.DoesNotContain("sesame", File.ReadAllText(file));
        Use(storage => Assert.Equal(written.toJSON().toText(), storage.socialPlatformCredentials!.toJSON().toText()));

        // The key alone is gone; its copy still opens the secret.
        File.Delete(Path.Combine(folder, "device.key"));
        Use(storage => Assert.Equal("open sesame", storage.socialPlatformCredentials!.token));
        // The pattern takes the copy as well. Without any key the credentials read as null, not as
        // an error.
        foreach (string key in Directory.GetFiles(folder, "device.key*"))
            File.Delete(key);
        Use(storage => Assert.Null(storage.socialPlatformCredentials));

        // Written by a version that didn't protect them yet.
        Use(storage => storage.setLocalStore("credential_settings", Json.obj(("credential_data", written.toJSON()))));
        Use(storage => Assert.Equal("open sesame", storage.socialPlatformCredentials!.token));
        Assert.DoesNotContain(game.Logged, record => record.message.Contains("sesame") || record.message.Contains("farmer"));
    }

    /// <summary>Whatever single file the disk spoils, the farm is still his who plays here.</summary>
    [Theory]
    [InlineData("store/index")]
    [InlineData("store/*.value")]
    [InlineData("device.key")]
    [InlineData("guest")]
    public void AGuestOutlivesDamagedFiles(string files)
    {
        var guest = new Credentials { userID = "farmer", token = "open sesame", method = AuthMethod.device_id, socialPlatform = SocialPlatform.NONE };
        Use(storage => storage.guestCredentials = guest);
        string[] found = Directory.GetFiles(Path.Combine(folder, Path.GetDirectoryName(files)!), Path.GetFileName(files));
        // Without this, a pattern that finds nothing would spoil nothing, and the test would pass
        // for no reason.
        Assert.NotEmpty(found);
        foreach (string file in found)
        {
            Assert.DoesNotContain("sesame", File.ReadAllText(file));
            File.WriteAllText(file, "x");
        }
        Use(storage => Assert.Equal(guest.toJSON().toText(), storage.guestCredentials?.toJSON().toText()));
    }

    /// <summary>The disk is full, or somebody else's. Whoever has played here does so today as well, and what is missing comes when there is room.</summary>
    [Theory]
    [InlineData("device.copy")]
    [InlineData("device.key.copy")]
    [InlineData("guest")]
    public void SpareFilesKeepNobodyOut(string file)
    {
        var device = new DeviceFiles(folder);
        (string id, string secret) = (device.id, device.protect("open sesame"));
        device.guest = "farmer";
        // New content is first written under the name with ".new". A folder of that name makes the
        // write fail, as a full disk would.
        string path = Path.Combine(folder, file), inTheWay = Directory.CreateDirectory(path + ".new").FullName;
        File.Delete(path);
        // The old secret still opens, so the key wasn't replaced when its spare file was missing.
        Assert.Equal((id, "open sesame"), use());
        Assert.False(File.Exists(path));
        Directory.Delete(inTheWay);
        // With the way free again, an ordinary start puts the missing file back.
        Assert.Equal((id, "open sesame"), use());
        Assert.True(File.Exists(path));

        (string, string) use()
        {
            device = new(folder) { guest = "farmer" };
            return (device.id, device.unprotect(secret));
        }
    }

    /// <summary>With an id that isn't kept he would be somebody else at each start.</summary>
    [Fact]
    public void ADeviceWithoutRoomForItsIdSaysSo()
    {
        // Blocks the write of the id itself. Unlike the spare files above, this failure must reach
        // the caller, who would otherwise get an id that is lost at the next start.
        Directory.CreateDirectory(Path.Combine(folder, "device.new"));
        Assert.Throws<UnauthorizedAccessException>(() => new DeviceFiles(folder).id);
    }

    [Fact]
    public void ADeviceKeepsItsId()
    {
        // Two separate objects, so the second can know the id only from the folder.
        string id = new DeviceFiles(folder).id;
        Assert.Equal(id, new DeviceFiles(folder).id);
        Assert.Equal(32, id.Length);
    }
}
