/*
 * Lets the player page through the supported networks and connect to the one in view, or leave it.
 * init creates the panel, so it has to run before shown is read. The switch stands for whether
 * shown is the current platform: scrolling sets it anew, and a change by the player goes through
 * changeSocialState to the API. When connecting fails, afterSwitch reports it and turns the switch
 * off again.
 */
using engine.core.config;
using engine.core.social.interfaces;
using larkmoor.ui.windows.settings.icons;

namespace larkmoor.ui.windows.settings.parts;

/// <summary>The networks of this platform, one at a time, and the switch that takes the farm there or away. It is only there where there is one.</summary>
public sealed class NetworkChooser : ElementControl
{
    private static readonly Vec2 CELL = new(182, 50);

    [Element("AnchorSocialNetworks")] private readonly IZephObject _anchorSocialNetworks = null!;
    [Element("TextSocialNetworkTitle")] private readonly ITextFieldZephObject _textSocialNetworkTitle = null!;
    [Element("ArrowLeftSocial")] private readonly IZephObject _arrowLeftSN = null!;
    [Element("ArrowRightSocial")] private readonly IZephObject _arrowRightSN = null!;
    [Element("SwitchSocial")] private readonly IZephObject _switchSocial = null!;

    private ScrollablePanelBase _socialNetworksPanel = null!;
    private SwitchControl? _socialControl;

    public NetworkChooser(IZephObject view) : base(view) => active = !api.platform.isOnlyNoneSocialPlatform;

    private static ApiManager api => GameContext.apiManager;

    /// <summary>
    /// The panel has a single cell, so icon 0 is the network in view. It is null while the panel
    /// has no icons array or the icon holds no config.
    /// </summary>
    private SocialPlatform? shown => (_socialNetworksPanel.objectsIcons?[0].IconDataEntity as SocialPlatformConfig)?.platform;

    public void init(IParentPanel parent)
    {
        _textSocialNetworkTitle.text = GameContext.text["settingsSocialNetwork"];
        _socialNetworksPanel = new ScrollablePanelBase(parent, new Table(1, 1), 1);
        _socialNetworksPanel.attachArrows(_arrowLeftSN, _arrowRightSN);
        _socialNetworksPanel.place<SettingsSocialNetworkIcon>(_anchorSocialNetworks, CELL);
        var networks = getSocialNetworksData();
        _socialNetworksPanel.reloadPanelData(networks);
        // FindIndex gives -1 when the current platform is not listed, as with NONE, and Max turns
        // that into the first network.
        _socialNetworksPanel.scrollAtDataIndex(Math.Max(networks.FindIndex(network => network.platform == api.socialPlatform), 0));
        _switchSocial.active = api.platform is { isOnlyNoneSocialPlatform: false, isOnlyOneSocialPlatform: false };
        // With one network or none there is nothing to switch, and _socialControl stays null.
        if (!_switchSocial.active)
            return;
        _socialControl = new SwitchControl(_switchSocial, shown == api.socialPlatform, GameContext.text["settingsEnabled"], GameContext.text["settingsDisabled"]);
        _socialControl.onStateChanged += changeSocialState;
        _socialNetworksPanel.onScrollCallback += () => _socialControl.setState(shown == api.socialPlatform);
    }

    private static List<SocialPlatformConfig> getSocialNetworksData()
    {
        List<SocialPlatformConfig> networks = [];
        // Only values above NONE count as networks. One without a config is logged and left out,
        // since there would be nothing to draw.
        foreach (var platform in api.platform.supportedSocialPlatforms.Where(static platform => platform > SocialPlatform.NONE))
        {
            if (GameContext.dynamicConfig.socialPlatforms.TryGetValue(platform, out var network))
                networks.Add(network);
            else
                Log.i($"Missing config section for {platform} platform", LogTag.UI);
        }
        return networks;
    }

    /// <summary>Flipped by the program it changes nothing: it then says only what already is.</summary>
    private void changeSocialState(bool isOn)
    {
        // With A current and B in view, on differs from (B == A) and goes ahead, while off equals
        // it and returns.
        if (shown is not { } chosen || isOn == (chosen == api.socialPlatform))
            return;
        // Leaving a network means going over to NONE where the platform supports that, and logging
        // out where it does not.
        if (isOn)
            api.trySwitchSocialPlatform(chosen, isDone => afterSwitch(chosen, isDone));
        else if (api.platform.supportedSocialPlatforms.Contains(SocialPlatform.NONE))
            api.trySwitchSocialPlatform(SocialPlatform.NONE, null);
        else
            api.logout();
    }

    private void afterSwitch(SocialPlatform chosen, bool isDone)
    {
        if (isDone)
            return;
        GameContext.uiContext.showErrorMessage(StringHelper.TryFormat(GameContext.text["msg_connecting_to_x_failed"], SocialApiWrapper.getLocalizedName(chosen)));
        // The control exists here, because this is only reached through changeSocialState, which
        // is attached to it.
        _socialControl!.setState(false);
    }
}
