using System.Globalization;
using System.Text;
using engine.core.ui.controls.popupnotifications;
using engine.core.world.utils;

namespace tamvikwrapper;

/// <summary>Figures for developers in the upper left corner: frames, screen, pointer, caches, and how the map is dragged.</summary>
public sealed class FPSDisplay
{
    /// <summary>How much of the last frame goes into the mean.</summary>
    private const float SHARE = .1f;

    private readonly Label _label = new(TamvikContext.typesetter, name: nameof(FPSDisplay))
    {
        AnchorMin = new(0, 1), AnchorMax = new(0, 1), Pivot = new(0, 1), BlocksPointer = false,
    };

    private readonly StringBuilder _outString = new(512);
    private float deltaTime;

    public FPSDisplay(IFramesListener frames)
    {
        TamvikContext.canvas.Add(_label);
        frames.onUpdate += update;
    }

    public string text => _label.Text;

    private void update(float frame)
    {
        deltaTime += (frame - deltaTime) * SHARE;
        var screen = GameContext.resolutionProvider;
        _label.Index = int.MaxValue;
        _label.Style = new TextStyle { Font = "TAHOMA", Size = 2 * screen.screenHeight / 75 / screen.scaleFactor, Color = Color.Black, Align = new(0, 1) };
        _label.Text = describe(screen);
    }

    private string describe(ResolutionProvider screen)
    {
        _outString.Clear();
        var pointer = GameContext.userInputProvider?.mousePosition ?? Vec3.zero;
        var ground = ObjectMouseInfo.lastGlobalColisPos;
        line($"{deltaTime * 1000:0.0} ms ({1 / deltaTime:0.} fps)");
        line($"Render Screen: {screen.screenWidth}--{screen.screenHeight}");
        line($"Scale Screen: {screen.screenScaleWidth}--{screen.screenScaleHeight}");
        line($"Scale factor: {screen.scaleFactor}");
        line($"Mouse Pos: ({pointer.x:F2}, {pointer.y:F2}, {pointer.z:F2})");
        line($"UI Pos: {pointer.x - screen.screenWidth * .5f} {pointer.y - screen.screenHeight * .5f}");
        line($"Tile Pos: {MathF.Round(ground.x)} {MathF.Round(ground.z)}");
        line($"PopupNotifications stats: {PopupNotifications.toStringStats()}");
        line($"ObjectBaseModel3D stats: {ObjectBaseModel.toStringStats()}");
        line($"Touch: {GameContext.userInputProvider?.isTouchSupported}, DPI-M: {ScreenHelper.getDpiValue(1)}");
        line($"UI drag threshold: {GameContext.uiSettings?.pixelDragThreshold}");
        if (GameContext.world?.controller is { } map)
        {
            line($"Zoom: {map.camera.zooming}, Drag E/S/U/V: {map.isDragEnabled}/{map.isDragStarted}/{map.isUserDragActive}/{map.isVelocityDragActive}");
            line($"Drag: {flat(map.lastDragOffset)}, Vel: {flat(map.dragSpeed)}, (Thr: {map.minStartDragThreshold}, {map.minContinueDragThreshold})");
        }
        return _outString.ToString().TrimEnd('\n');
    }

    private void line(FormattableString text) => _outString.Append(text.ToString(CultureInfo.InvariantCulture)).Append('\n');

    private static Vec2 flat(Vec3 vector) => new(vector.x, vector.z);
}
