/*
 * Builds the settings row in which the player picks a social network and switches it on or off.
 * The constructor collects the configured networks, hides the block when there is nothing to
 * offer, and otherwise fills a one-cell panel whose scroll index is the selection. The switch
 * shows whether the selected network equals api.socialPlatform: scrolling refreshes it, and
 * turning it runs changeSocialState, which asks the api to switch or to log out. makeRoom stands
 * apart from this and moves a page's other elements so that one more row fits.
 */
using engine.core.config;
using engine.core.social.interfaces;
using larkmoor.ui.windows.login;
using larkmoor.ui.windows.settings.icons;

namespace larkmoor.ui.windows.settings.parts;

/// <summary>Where there are networks, the player takes his farm to one of them, or leaves it.</summary>
public sealed class SocialBlock : WindowPart
{
    private static readonly Vec2 CELL = new(182, 50);

    /// <summary>The page's rows, and where they are with one more between them.</summary>
    private static readonly (float from, float to)[] ROWS = [(160, 168), (76, 98), (-8, 28), (-92, -112), (-162, -172)];
    private const float CARD = 72, LOWER_CARD = 66;

    [Element("TextSocialNetworkTitle")] private readonly ITextFieldZephObject _textSocialNetworkTitle = null!;
    [Element("AnchorSocialNetworks")] private readonly IZephObject _anchorSocialNetworks = null!;
    [Element("ArrowLeftSocial")] private readonly IZephObject _arrowLeftSN = null!;
    [Element("ArrowRightSocial")] private readonly IZephObject _arrowRightSN = null!;
    [Element("SwitchSocial")] private readonly IZephObject _switchSocial = null!;

    private readonly ScrollablePanelBase _socialNetworksPanel;
    /// <summary>
    /// Stays null when the block is hidden or the platform has only one network, hence the null
    /// check in showCurrent.
    /// </summary>
    private readonly SwitchControl? _socialControl;
    private readonly List<SocialPlatformConfig> _availableSocialPlatforms;

    public SocialBlock(UIWindow parent, IZephObject view) : base(parent, view)
    {
        _textSocialNetworkTitle.text = GameContext.text["settingsSocialNetwork"];
        _availableSocialPlatforms = getSocialNetworksData();
        _socialNetworksPanel = new ScrollablePanelBase(this, new Table(1, 1), 1);
        _socialNetworksPanel.attachArrows(_arrowLeftSN, _arrowRightSN);
        // The list can be empty although the platform supports networks, since those without a
        // config section are dropped. The early return then keeps selected from indexing an empty
        // list.
        active = !platform.isOnlyNoneSocialPlatform && _availableSocialPlatforms.Count > 0;
        if (!active)
            return;
        _socialNetworksPanel.place<SettingsSocialNetworkIcon>(_anchorSocialNetworks, CELL);
        _socialNetworksPanel.reloadPanelData(_availableSocialPlatforms);
        int current = _availableSocialPlatforms.FindIndex(isCurrent);
        Log.i(current < 0 ? "Found currentNetworkIconData as null" : $"Found netwrokIconData {describe(_availableSocialPlatforms[current])}", LogTag.UI);
        // The switch does not exist yet, so this call only scrolls. Its first state comes from
        // current >= 0 below.
        showCurrent();
        executeWhenAddToScene += showCurrent; // whoever only had a look at another one is still in his own
        _switchSocial.active = !platform.isOnlyOneSocialPlatform;
        if (platform.isOnlyOneSocialPlatform)
            return;
        _socialControl = new SwitchControl(_switchSocial, current >= 0, GameContext.text["settingsEnabled"], GameContext.text["settingsDisabled"]);
        _socialControl.onStateChanged += changeSocialState;
        // Without this the switch would go on showing the state of the network that was scrolled
        // away.
        _socialNetworksPanel.onScrollCallback += () => _socialControl.setState(isCurrent(selected));
        GameEventManager.instance.OnWindowClosed += (_, window) =>
        {
            if (window is SelectFarmWindow { isChosen: false })
                showCurrent(); // he has two farms now, and stays on this one
        };
    }

    private static ApiManager api => GameContext.apiManager;
    private static IPlatformApiWrapper platform => api.platform;

    /// <summary>
    /// Needs a filled list, because the scroll index is used without a range check.
    /// </summary>
    private SocialPlatformConfig selected => _availableSocialPlatforms[_socialNetworksPanel.currentScrollIndex];

    private static string describe(SocialPlatformConfig network) => $"{network.platform} {network.iconPath} {network.localizationKey}";
    private static bool isCurrent(SocialPlatformConfig network) => network.platform == api.socialPlatform;

    /// <summary>Most players have no such row, and their page is as spacious as ever.</summary>
    public static void makeRoom(IZephObject page)
    {
        // The block's own element is recognised by bearing the class name, so the two names must
        // be changed together.
        foreach (var element in page.children.Where(element => element.name != nameof(SocialBlock)))
        {
            var (from, to) = ROWS.MinBy(row => Math.Abs(row.from - element.y));
            element.y += to - from;
            // Takes 6 off tall elements: 72 becomes 66 and 80 becomes 74, while 71 stays as it is.
            if (element.height >= CARD) // with its shadow
                element.height -= CARD - LOWER_CARD;
        }
    }

    /// <summary>Guests and developers are in no network.</summary>
    private static List<SocialPlatformConfig> getSocialNetworksData()
    {
        var found = new List<SocialPlatformConfig>();
        // A platform that gives no list at all is treated like one with an empty list.
        foreach (var network in platform.supportedSocialPlatforms ?? [])
        {
            if (network is SocialPlatform.LOCAL or SocialPlatform.NONE)
                continue;
            if (GameContext.dynamicConfig.socialPlatforms.TryGetValue(network, out var config))
                found.Add(config);
            else
                Log.i($"Missing config section for {network} platform", LogTag.UI);
        }
        return found;
    }

    private void showCurrent()
    {
        // FindIndex gives -1 when the player is in none of the listed networks, and Max turns that
        // into 0, the first entry.
        _socialNetworksPanel.scrollAtDataIndex(Math.Max(_availableSocialPlatforms.FindIndex(isCurrent), 0));
        _socialControl?.setState(isCurrent(selected));
    }

    /// <summary>Looking at another network changes nothing: only the switch of the present one turns it off.</summary>
    private void changeSocialState(bool isOn)
    {
        // Kept for the callback, since the player may have scrolled on by then and the message
        // must name the network that was tried.
        var network = selected;
        // Only a switch that disagrees with the present network leads to an action. A state taken
        // from isCurrent(selected) fits neither branch, so merely refreshing the switch starts
        // nothing.
        if (isOn && !isCurrent(network))
        {
            api.trySwitchSocialPlatform(network.platform, isUnderWay =>
            {
                if (isUnderWay)
                    return;
                MessageBoxUtil.showMessage(StringHelper.TryFormat(GameContext.text["msg_connecting_to_x_failed"], SocialApiWrapper.getLocalizedName(network.platform)));
                _socialControl!.setState(isCurrent(selected)); // he may look at the present one again, and stays in it
            });
        }
        else if (!isOn && isCurrent(network))
        {
            // Leaving means moving to NONE where the platform supports it, and logging out where
            // it doesn't.
            if (platform.supportedSocialPlatforms!.Contains(SocialPlatform.NONE))
                api.trySwitchSocialPlatform(SocialPlatform.NONE, null);
            else
                api.logout();
        }
    }
}
