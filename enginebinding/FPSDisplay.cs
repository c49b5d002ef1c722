using System.Globalization;
using System.Text;
using engine.core;
using engine.core.interfaces;
using engine.core.ui.controls.popupnotifications;
using engine.core.utils;
using engine.core.world.utils;
using tamvik;

namespace tamvikwrapper;

/// <summary>Figures for developers, in the upper left corner: speed, sizes, the pointer, and how the map is dragged.</summary>
public sealed class FPSDisplay
{
    private const float SMOOTHING = 0.1f;

    private readonly StringBuilder _outString = new(512);
    private readonly Label _label = new(TamvikContext.typesetter, name: "FPSDisplay")
    {
        Pivot = new(0, 1), AnchorMin = new(0, 1), AnchorMax = new(0, 1), BlocksPointer = false,
    };
    private float deltaTime;

    public FPSDisplay()
    {
        GameContext.framesListener.onUpdate += frame => deltaTime += (frame - deltaTime) * SMOOTHING;
        GameContext.renderListener.onRender += show;
    }

    private void show()
    {
        // Fonts come with the first layout.
        if (TamvikContext.fonts.IsEmpty)
            return;
        if (_label.Parent == null)
            TamvikContext.canvas.Add(_label);
        var screen = GameContext.resolutionProvider;
        var safe = screen.safeScreen;
        _label.Position = new(safe.x / screen.scaleFactor, -safe.y / screen.scaleFactor, 0);
        _label.Style = new TextStyle { Size = 2 * screen.screenHeight / 75 / screen.scaleFactor, Color = Color.Black, Align = new(0, 1), Wrap = false, Markup = false };
        _label.Text = describe();
    }

    public string describe()
    {
        var screen = GameContext.resolutionProvider;
        var input = GameContext.userInputProvider;
        var (mouseX, mouseY, mouseZ) = input?.mousePosition ?? Vec3.zero;
        var tile = ObjectMouseInfo.lastGlobalColisPos;
        _outString.Clear();
        line($"{deltaTime * 1000:0.0} ms ({1 / deltaTime:0.} fps)");
        line($"Render Screen: {screen.screenWidth}--{screen.screenHeight}");
        line($"Scale Screen: {screen.screenScaleWidth}--{screen.screenScaleHeight}");
        line($"Scale factor: {screen.scaleFactor}");
        line($"Mouse Pos: ({mouseX:F2}, {mouseY:F2}, {mouseZ:F2})");
        line($"UI Pos: {mouseX - screen.screenWidth * .5f} {mouseY - screen.screenHeight * .5f}");
        line($"Tile Pos: {MathF.Round(tile.x)} {MathF.Round(tile.z)}");
        line($"PopupNotifications stats: {PopupNotifications.toStringStats()}");
        line($"ObjectBaseModel3D stats: {ObjectBaseModel.toStringStats()}");
        line($"Touch: {input?.isTouchSupported}, DPI-M: {ScreenHelper.getDpiValue(1)}");
        add($"UI drag threshold: {GameContext.uiSettings?.pixelDragThreshold}");
        if (GameContext.world?.controller is { } map)
        {
            add($"\nZoom: {map.camera?.zooming}, Drag E/S/U/V: {map.isDragEnabled}/{map.isDragStarted}/{map.isUserDragActive}/{map.isVelocityDragActive}");
            add($"\nDrag: {flat(map.lastDragOffset)}, Vel: {flat(map.dragSpeed)}, (Thr: {map.minStartDragThreshold}, {map.minContinueDragThreshold})");
        }
        return _outString.ToString();
    }

    private static string flat(Vec3 vector) => string.Create(CultureInfo.InvariantCulture, $"{vector.x:F2}:{vector.z:F2}");

    private void line(FormattableString text)
    {
        add(text);
        _outString.Append('\n');
    }

    private void add(FormattableString text) => _outString.AppendFormat(CultureInfo.InvariantCulture, text.Format, text.GetArguments());
}
