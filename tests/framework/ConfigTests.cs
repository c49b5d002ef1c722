/*
 * Checks how settings, file addresses, server lists and asset versions are read from JSON
 * documents or worked out. Most tests hand a small document to the configuration and then read the
 * typed members it has filled. Others put stubs into GameContext first, because the static helpers
 * they call take the platform, device and storage from there. The StaticConfig and BundleAsset
 * members used here are static too, so a test sets the state it needs before it asserts. The
 * TestGame is created with each test object and disposed of with it.
 */
using engine.core.config;
using engine.core.resources.bundles;
using tamvikwrapper.providers;

namespace larkmoor.tests;

/// <summary>What the configuration says, and where things lie.</summary>
public sealed class ConfigTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly PlainConfig config = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ADocumentBecomesRecordsListsAndLinks()
    {
        // The document mixes good entries with odd ones on purpose: two items share one name,
        // numbers and flags come as text, an array stands where a record is expected, and some
        // entries are empty.
        config.apply(Json.parse("""
            {
              "items_by_name": { "a": { "itemName": "egg", "id": 1 }, "b": { "itemName": "egg", "id": 2 } },
              "tasks_by_id": { "7": { "id": 7, "qname": "first" } },
              "optimized_task_tags": { "food": ["egg"] },
              "models_meta": { "barn": { "zWrite": true } },
              "game_settings": {
                "request_posts_interval": "15", "help_option_in_task_enabled": "yes", "news_manager_config": [1], "energy_config": 5,
                "social_platforms": { "fb": { "name": "fb_name" }, "nowhere": {} }, "new_social_platforms": {},
                "game_urls": { "kelvarn": { "ios": "page", "social_community_urls": { "_VK_": [{ "url": "club" }], "moon": [] } } }
              }
            }
            """));
        // Both items stay reachable by id, but of two with the same name the later one, id 2,
        // answers to it.
        Assert.Equal((2, 2), (config.getItemMetaByName("egg")!.id, config.allItemsById.Count));
        Assert.Equal((7, "first"), (config.getTaskByName("first")!.id, config.getTaskById(7).qname));
        Assert.Equal((true, false), (config.hasTaskTagWithName("food"), config.hasTaskTagWithName(null)));
        // The model is recorded as "barn", so neither the folder nor the extension takes part in
        // the lookup. An unknown model gives the shared EMPTY_META object, not null.
        Assert.True(config.getModelMeta("gfx/barn.asset").getBool("zWrite"));
        Assert.Same(config.EMPTY_META, config.getModelMeta("gfx/unknown.fbx"));
        // The text "15" counts minutes: 15 * 60 * 1000 = 900,000 ms. "yes" reads as true, and an
        // array in place of the news record counts as no record at all.
        Assert.Equal((900_000, true, false, 5), (config.requestPostsInterval, config.helpOptionInTaskEnabled, config.NewsConfig.exists, config.EnergyConfigSettings.asInt()));
        // Assert.Single also proves that the empty "nowhere" was left out, as the next line does
        // for the empty "moon" list.
        Assert.Equal("fb_name", Assert.Single(config.socialPlatforms).Value.localizationKey);
        Assert.Equal("club", Assert.Single(config.gameUrls["kelvarn"].communityUrls).Value[0].url);
    }

    [Fact]
    public void AnEmptyDocumentReadsAsNothing()
    {
        config.apply(Json.obj());
        // These are the values for missing entries; the interval falls back to 60 minutes,
        // 3,600,000 ms.
        Assert.Equal((0, "-1", 3_600_000, 0), (config.allItemsById.Count, config.socialGroupID, config.requestPostsInterval, config.developersIds.Count));
        Assert.False(config.seasonsSettings.exists);
    }

    /// <summary>
    /// The first folder stays and each later slash becomes a dash, so "a/b/c/d.png" gives
    /// "a/b-c-d.png". An empty folder name is kept, which is why "a//b/c.png" has a dash right
    /// after the slash.
    /// </summary>
    [Theory]
    [InlineData("decor/fence/fence_1.png", "decor/fence-fence_1.png")]
    [InlineData("crops/wheat.png", "crops/wheat.png")]
    [InlineData("a/b/c/d.png", "a/b-c-d.png")]
    [InlineData("a//b/c.png", "a/-b-c.png")]
    public void PicturesOfItemsLieOneFolderDeep(string icon, string file)
    {
        GameContext.apiManager = new ApiManager { platform = Stub.Make<IPlatformApiWrapper>(("getFileStaticUrl", (string path) => "http://s/" + path)) };
        Assert.Equal("http://s/mobilestamvik/kelvarn/items/" + file, ResourcePaths.getItemBundleSpecificUrl(icon));
    }

    [Fact]
    public void ADeviceKeepsItsOrderOfServersAndMovesOnAfterFailures()
    {
        GameContext.deviceInfoProvider = Stub.Make<IDeviceInfoProvider>();
        GameContext.criptoProvider = new TamvikCryptographyProvider();
        // A fixed device id makes the order repeatable: a second selector with the same names must
        // start at the same server.
        GameContext.apiManager = new ApiManager { platform = Stub.Make<IPlatformApiWrapper>(("deviceID", "this device")) };
        string[] names = ["a", "b", "c", "d"];
        var servers = new ServerSelector(names);
        string first = servers.selected;
        Assert.Equal(first, new ServerSelector(names).selected);

        var tried = new HashSet<string>();
        // The current server is noted before moving on, so four rounds visit four different names
        // and the last selectNext comes back to the first.
        for (int i = 0; i < 4; i++, servers.selectNext()) tried.Add(servers.selected);
        Assert.Equal((4, first), (tried.Count, servers.selected));
    }

    [Fact]
    public void ABadLoaderFileChangesNothing()
    {
        var servers = StaticConfig.LOADER_PARAMS;
        servers.startFrom(new Uri("https://good.test"));
        // The refused document would change the game server as well, so the old address in the
        // last assertion shows that nothing of it was taken over.
        var bad = Json.obj(("https", false), ("game_servers", Json.array("//bad/")), ("chat_servers", Json.array()));
        Assert.Throws<FormatException>(() => servers.update(bad));
        Assert.Equal("https://good.test/", servers.gameServerUrl);
    }

    [Fact]
    public void EveryAssetOfAChangedBundleGetsTheNewVersion()
    {
        // Storage has to be in place before the lists are collected.
        GameContext.localStorageProvider = new FakeDisk().Open();
        BundleAsset.collectFromJsonData(List(1));
        BundleAsset.collectFromJsonData(List(2));
        Assert.All(BundleAsset.bundleByAssets.Values, asset => Assert.Equal(2u, asset.bundleCRC));
        var known = BundleAsset.bundleByAssets["a.png"];
        // The same version again must keep the very object that is already registered, hence
        // Assert.Same and not a comparison of values.
        BundleAsset.collectFromJsonData(List(2));
        Assert.Same(known, BundleAsset.bundleByAssets["a.png"]);

        var bad = List(3);
        // Only the second entry is spoilt. The first, "a.png" with version 3, is valid, yet it
        // stays at 2: a list counts as a whole or not at all.
        bad[1].set("bundleCRC", "-1");
        Assert.Throws<FormatException>(() => BundleAsset.collectFromJsonData(bad));
        Assert.Equal(2u, BundleAsset.bundleByAssets["a.png"].bundleCRC);
    }

    /// <summary>
    /// Both assets name the same bundle, "pack", and the version is written as text, as the spoilt
    /// "-1" is too.
    /// </summary>
    private static Json List(int version) => Json.array(["a.png", "b.png"], name => Json.obj(("name", name), ("bandlePath", "pack"), ("bundleCRC", $"{version}")));

    [Fact]
    public void AServiceWithoutItsKeyIsOff()
    {
        Assert.False(StaticConfig.NATIVE_ANALYTICS_ENABLED || StaticConfig.TENJIN_ANALYTICS_ENABLED || StaticConfig.enabledRewardedVideo);
        // Giving the key is enough to turn the service on. The settings are kept as JSON text, so
        // the test parses them again to read the key.
        StaticConfig.useSettings(Json.parse("""{ "TENJIN_ANALYTICS_SETTINGS": { "tenjin_settings": { "api_key": "K" } } }"""));
        Assert.True(StaticConfig.TENJIN_ANALYTICS_ENABLED);
        Assert.Equal("K", Json.parse(StaticConfig.TENJIN_ANALYTICS_SETTINGS)["tenjin_settings"].getText("api_key"));
    }
}
