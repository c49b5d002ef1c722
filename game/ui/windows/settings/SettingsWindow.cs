using engine.core;
using engine.core.interfaces;
using engine.core.ui.layout;
using engine.core.ui.utils;
using engine.core.ui.windows.bases;
using larkmoor.ui.windows.settings.parts;

namespace larkmoor.ui.windows.settings;

/// <summary>Sound, music, language and the player's name.</summary>
public sealed class SettingsWindow : UIWindow
{
    [Element("TextTitle")] private readonly ITextFieldZephObject _windowTitle = null!;
    [Element("ButtonClose")] private readonly IZephObject _closeButton = null!;
    [Element("AnchorSettings")] private readonly SettingsTab _settingsTab = null!;

    public override string windowName => LarkmoorWindowProvider.SettingsWindow;

    protected override void preinitWindowResources()
    {
        base.preinitWindowResources();
        _windowTitle.text = GameContext.text["settings"];
        ButtonHelper.setupButton(_closeButton, closeWindowHandler);
    }

    protected override void initBeforeShow() => _settingsTab.active = true;

    /// <summary>What was chosen here is kept.</summary>
    protected override void onWindowRemoveFromScene()
    {
        GameContext.localStorageProvider.save();
        base.onWindowRemoveFromScene();
    }
}
