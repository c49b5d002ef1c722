/*
 * Shows a VIP level as a clickable picture with an optional number and a hint. The constructor
 * builds the view, and the owner then calls update with experience and level; until the first call
 * both remembered values are -1 and there is no picture. The number is hidden when the level
 * changes and comes back from the picture's load callback, so an old number does not stand on a
 * new picture.
 */
using larkmoor.businesslogic.vip.controllers;

namespace larkmoor.businesslogic.vip.views;

/// <summary>The badge of the player's VIP level: a picture, its number, what it means, and a click that explains it all.</summary>
public sealed class VipControl
{
    private const string FONT = "/font/Tahoma-Bold-Ex.otf";

    private readonly IZephObject _view;
    private readonly IZephObject _imageContainer;
    private readonly PopupText? _popupVipButton;
    private readonly Action? _onProgress;
    private readonly float _imageWidth;
    private readonly float _imageHeight;
    private readonly bool _showGuiDiff;
    private ImageItem? _vipImage;
    private ITextFieldZephObject? _textField;
    /// <summary>
    /// Below zero means that nothing has been shown yet, so the first update sets a starting point
    /// instead of reporting a gain.
    /// </summary>
    private long _exp = -1;
    private long _level = -1;

    /// <param name="view">Where it goes; it becomes a button.</param>
    /// <param name="onProgress">The player has come nearer to the next level.</param>
    /// <param name="width">Of the picture.</param>
    /// <param name="height">Of the picture.</param>
    /// <param name="showGuiDiff">Gains float up from the badge.</param>
    /// <param name="withText">The number stands on it.</param>
    public VipControl(IZephObject view, Action? onProgress, float width, float height, bool showGuiDiff, bool withText)
    {
        (_view, _onProgress, _imageWidth, _imageHeight, _showGuiDiff) = (view, onProgress, width, height, showGuiDiff);
        _imageContainer = GameContext.gameObjectProvider.createUIEmpty("imageHolder");
        (_imageContainer.width, _imageContainer.height, _imageContainer.active) = (width, height, true);
        view.addChild(_imageContainer);
        ButtonHelper.setupButton(view, () => manager.openHelpWindow());
        // The hint is handed over as a method, so its words follow the _level held at the time it
        // is asked for.
        _popupVipButton = GameContext.popupsController?.creatPopupText(view, getVipHint, Align.LowerRight, false, 0);
        _popupVipButton?.attachPopup(view);
        if (withText)
            createText();
    }

    private static VipManager manager => VipManager.instance;

    private void createText()
    {
        var format = new TextFormat(
            28, LanguageHelper.getCorrectFont(FONT), (int)Align.MiddleCenter, "#ffffff", (int)HorWrapMode.Wrap, (int)VerWrapMode.Truncate)
        {
            outline = new EffectStyle(2, -2, "#A9240A55"),
        };
        _textField = GameContext.gameObjectProvider.createUITextField("field", format);
        (_textField.width, _textField.height, _textField.active) = (_view.width, _view.height, false);
        _textField.setPosition(0, -3, 0);
        _view.addChild(_textField);
    }

    public void update(long exp, long level)
    {
        if (exp != _exp || level != _level)
        {
            // Must run before the fields are overwritten, as showProgress compares the new values
            // with the old ones: going from 40 to 55, it still needs the 40 in _exp.
            if (_exp >= 0)
                showProgress(exp, level);
            if (level != _level)
                _textField?.active = false;
            (_exp, _level) = (exp, level);
        }
        // Runs even when nothing has changed. A level without an entity or an icon path keeps the
        // picture it had.
        if (manager.getLevelEntity(_level) is { iconPath: { } icon })
            _vipImage = ImageItem.CreateIfNeedAndOldDestroy(_vipImage, icon, _imageWidth, _imageHeight, _imageContainer, onSuccess: _ => alignTextField());
    }

    private void showProgress(long exp, long level)
    {
        if (_showGuiDiff)
            GameContext.uiContext.showGuiDif(_view.getWorldPosition(), _exp, exp);
        if (exp > _exp || level < _level)
            _onProgress?.Invoke();
    }

    private void alignTextField()
    {
        // Reads _level when the picture has loaded, not when it was requested. Without a text
        // field there is nothing to do.
        if (_textField is { } field)
            (field.text, field.active) = ($"{Math.Max(_level, 0)}", true);
    }

    /// <summary>What the level is called.</summary>
    public string getVipHint() => StringHelper.TryFormat(
        GameContext.text[manager.isCustomLevelReached(_level) ? "vipReadyTooltip" : "vipProgressTooltip"], manager.getLevelEntity(_level)?.titleText ?? "");

    public void destroy()
    {
        _popupVipButton?.destroy();
        ButtonHelper.cleanUpButton(_view);
        _textField?.destroy();
        // A picture that finishes loading later finds null here and leaves the destroyed field
        // alone.
        _textField = null;
    }
}
