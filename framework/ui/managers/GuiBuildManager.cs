using System.Runtime.CompilerServices;
using engine.core.managers.seasons;

namespace engine.core.ui.managers;

/// <summary>
/// Builds views from layout files: first everything that a layout needs is loaded in one batch, then the whole view is
/// made at once, so that nothing is ever seen without its picture or font.
/// </summary>
public class GuiBuildManager
{
    /// <summary>Elements of this name stand in a layout for its designer only.</summary>
    private const string TMP_NAME = "tmp";

    /// <summary>What each layout says, as long as somebody keeps its text: most are built again and again.</summary>
    private static readonly ConditionalWeakTable<string, Json> _read = [];

    private static ResourceManager resources => GameContext.resourceManager;

    /// <summary>A layout out of its text; none when that is no JSON object.</summary>
    public static Json? read(object? text) =>
        text is string known && _read.GetValue(known, static text => Json.tryParse(text, out var layout) ? layout : Json.empty) is { isObject: true } layout ? layout : null;

    public virtual void loadGuiView(string name, string guiPath, Action<IZephObject>? onSuccess, Action? onError = null) =>
        resources.loadText(guiPath, null, (_, text) =>
        {
            if (read(text) is { } layout)
            {
                loadGuiView(name, layout, false, false, onSuccess, onError, true);
                return;
            }
            Log.e($"The layout {guiPath} is no JSON object", LogTag.UI);
            onError?.Invoke();
        }, _ => onError?.Invoke());

    /// <param name="name">The name of the built view, in place of the one in the layout.</param>
    /// <param name="guiJson">The layout's root.</param>
    /// <param name="needRestoreText">Fills in the texts that the designer saw.</param>
    /// <param name="needRestoreVisibility">Hides what the designer had hidden.</param>
    /// <param name="onSuccess">Gets the view.</param>
    /// <param name="onError">Something that the layout needs could not be loaded.</param>
    /// <param name="gameIsActive">Leaves out what belongs to another season.</param>
    public virtual void loadGuiView(
        string name, Json guiJson, bool needRestoreText, bool needRestoreVisibility, Action<IZephObject>? onSuccess, Action? onError,
        bool gameIsActive)
    {
        // Whoever asked is told in every case: a window that hears nothing would load for ever.
        var outcome = new Outcome<IZephObject>(onSuccess, _ => onError?.Invoke());
        if (!isForNow(name, gameIsActive))
        {
            outcome.fail("not of this season");
            return;
        }
        outcome.run(() =>
        {
            var batch = new ResourceBatch();
            getResourceBatch(batch, guiJson, gameIsActive);
            resources.loadBatch(batch, _ => outcome.run(build));

            void build()
            {
                // Without its font a text is still shown, in another one.
                if (batch.paths.Any(file => file.Value is not (ResourceType.FONT or ResourceType.FONT_ASSET) && !resources.hasAsset(file.Key))
                    || generateGui(guiJson, needRestoreText, needRestoreVisibility, gameIsActive) is not { } view)
                {
                    outcome.fail("something is missing");
                    return;
                }
                view.name = name;
                outcome.succeed(view);
            }
        });
    }

    /// <summary>Adds what an element and all beneath it need.</summary>
    public virtual void getResourceBatch(ResourceBatch batch, Json node, bool gameIsActive)
    {
        string name = node.getText("resourceName");
        if (name != TMP_NAME && isForNow(name, gameIsActive))
        {
            switch (node.getText("type"))
            {
                case "image":
                    batch.add(ResourcePaths.getRootUrl(node.getText("assetFile")), ResourceType.IMAGE);
                    break;
                case "text":
                    batch.add(ResourcePaths.getRootUrl(formatOf(node).font ?? ""), ResourceType.FONT);
                    break;
                case "textMeshPro":
                    batch.add(ResourcePaths.getRootUrl(formatOf(node).font ?? ""), ResourceType.FONT_ASSET);
                    break;
                case "skeletonGraphic":
                    batch.add(ResourcePaths.getUiModelUrl(node.getText("assetFile")), ResourceType.ANIMATED_IMAGE);
                    break;
            }
        }
        foreach (var child in node["childs"])
            getResourceBatch(batch, child, gameIsActive);
    }

    /// <summary>The view of an element and all beneath it; none for one that is left out.</summary>
    public virtual IZephObject? generateGui(Json node, bool needRestoreText, bool needRestoreVisibility, bool gameIsActive)
    {
        string name = node.getText("resourceName");
        if (name == TMP_NAME || !isForNow(name, gameIsActive))
            return null;
        var view = create(node, name);
        if (needRestoreText && view is ITextFieldZephObject field)
            field.text = node.getText("text");
        view.x = node.getFloat("x");
        view.y = node.getFloat("y");
        view.width = node.getFloat("width");
        view.height = node.getFloat("height");
        view.active = (!needRestoreVisibility || node.getBool("active")) && (!gameIsActive || SeasonsManager.isShown(name));
        var (scaleX, scaleY, scaleZ) = numbers(node.getText("scale"), 1);
        view.setScale(scaleX, scaleY, scaleZ);
        var (pivotX, pivotY, _) = numbers(node.getText("pivot"), 0.5f);
        view.setPivot(new Vec2(pivotX, pivotY));
        var (rotationX, rotationY, rotationZ) = numbers(node.getText("rotation"), 0);
        view.setRotation(rotationX, rotationY, rotationZ);
        foreach (var child in node["childs"])
        {
            if (generateGui(child, needRestoreText, needRestoreVisibility, gameIsActive) is { } built)
                view.addChild(built);
        }
        return view;
    }

    private static IZephObject create(Json node, string name)
    {
        switch (node.getText("type"))
        {
            case "image":
                var picture = cloneOf<IImageZephObject>(ResourcePaths.getRootUrl(node.getText("assetFile")), name);
                if (node.getBool("mask"))
                    picture.mask = true;
                if (node.getTextOrNull("color") is { } color)
                    picture.color = color;
                return picture;
            case "text":
                return GameContext.gameObjectProvider.createUITextField(name, formatOf(node));
            case "textMeshPro":
                return GameContext.gameObjectProvider.createUITextMeshProField(name, formatOf(node));
            case "skeletonGraphic":
                return cloneOf<IZephObject>(ResourcePaths.getUiModelUrl(node.getText("assetFile")), name);
            default:
                return GameContext.gameObjectProvider.createUIEmpty(name);
        }
    }

    private static T cloneOf<T>(string url, string name) where T : class, IZephObject
    {
        var copy = (T)((IZephObject)resources.getAsset(url).data!).clone();
        copy.name = name;
        return copy;
    }

    /// <summary>A text's format with the font that can write the player's language.</summary>
    private static TextFormat formatOf(Json node)
    {
        var written = node["textFormat"];
        var format = new TextFormat(written.isText && Json.tryParse(written.asText(), out var parsed) ? parsed : written);
        return GameContext.text is { } texts ? LanguageHelper.applyCurrentFontForUserLocale(texts.getUserLocale(), format, node.getText("text")) : format;
    }

    private static bool isForNow(string name, bool gameIsActive) =>
        !gameIsActive || GameContext.gameManager?.seasonsManager is not { } seasons || seasons.checkSeasonGUI(name);

    /// <summary>Numbers between colons; those that are missing are the given one.</summary>
    private static (float x, float y, float z) numbers(string text, float missing)
    {
        if (text.Length == 0)
            return (missing, missing, missing);
        string[] parts = text.Split(':');
        return (at(0), at(1), at(2));

        float at(int index) => index < parts.Length ? NumberHelper.FloatParse(parts[index]) : missing;
    }
}
