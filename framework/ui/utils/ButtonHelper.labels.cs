/*
 * Writes texts and pictures into named children of an object that is already set up as a button;
 * label and picture calls on other objects change nothing. The price buttons call setupButton
 * first and then fill in the amount and the picture of the currency. createButton instead starts
 * from a picture and does its setup in the callback of the load. Whenever the main label or a
 * picture is set, the two are lined up again as one row.
 */
using engine.core.ui.controls;

namespace engine.core.ui.utils;

// What stands on a button, and buttons that are made from a picture.
public static partial class ButtonHelper
{
    private const string BOLD_FONT = "/font/Tahoma-Bold-Ex.otf";

    public static void setupButtonLabel(
        IZephObject button, string? label, string labelName = DEFAULT_LABEL_NAME_FIELD, string? textColor = null, string? outlineColor = null)
    {
        // Without a text field of that name nothing is written or remembered here.
        if (getButton(button) is not { } info || button.findChildByName(labelName) is not ITextFieldZephObject field)
            return;
        // Remembered so that setupButtonExt can tell whether a later text differs. Any name other
        // than the default one counts as the second label.
        if (labelName == DEFAULT_LABEL_NAME_FIELD)
            info.text = label;
        else
            info.text2 = label;
        field.text = label ?? "";
        // A colour that is left out keeps the one the field has.
        if (textColor != null)
            field.color = textColor;
        if (outlineColor != null)
            field.outlineColor = outlineColor;
        // Only the main label shares a row with the picture, so a change of another label moves
        // nothing.
        if (labelName == DEFAULT_LABEL_NAME_FIELD)
            centreContent(button);
    }

    /// <summary>A price stands in the middle with its coin, however long it is.</summary>
    private static void centreContent(IZephObject button)
    {
        // With just one of the two children there is no row, and it stays where the layout put it.
        if (button.findChildByName(DEFAULT_LABEL_IMAGE_FIELD) is { } picture && button.findChildByName(DEFAULT_LABEL_NAME_FIELD) is { } label)
            UiLayoutHelper.centreRow(UiLayoutHelper.BUTTON_GAP, picture, label);
    }

    public static void setupButtonLabelWithImage(
        IZephObject button, string? label, string? imagePath, float imageWidth, float imageHeight, float shiftX = 0, float shiftY = 0,
        string labelName = DEFAULT_LABEL_NAME_FIELD, string imageLabelName = DEFAULT_LABEL_IMAGE_FIELD, string? textColor = null,
        string? outlineColor = null)
    {
        if (getButton(button) is null)
            return;
        // The label goes first, so that the row is centred with the final text when the picture
        // follows.
        setupButtonLabel(button, label, labelName, textColor, outlineColor);
        setupButtonImage(button, imagePath, imageWidth, imageHeight, shiftX, shiftY, imageLabelName);
    }

    /// <summary>Puts a picture into the child that is there for it.</summary>
    public static void setupButtonImage(
        IZephObject button, string? imagePath, float imageWidth, float imageHeight, float shiftX = 0, float shiftY = 0,
        string imageLabelName = DEFAULT_LABEL_IMAGE_FIELD)
    {
        if (getButton(button) is not { } info)
            return;
        if (button.findChildByName(imageLabelName) is { } anchor)
        {
            // The earlier picture is handed over to be replaced, and the result may be null, for
            // which the next line allows.
            info.imageItem = ImageItem.CreateIfNeedAndOldDestroy(info.imageItem, imagePath, imageWidth, imageHeight, anchor);
            info.imageItem?.view.setPosition(shiftX, shiftY, 0);
            (anchor.width, anchor.height) = (imageWidth, imageHeight);
            // The anchor has its new size by now, which the row has to be laid out with.
            centreContent(button);
        }
        else if (imagePath != null)
        {
            // Reported only when a picture was asked for; a null path without an anchor passes
            // silently.
            Log.w($"Unable to load image for button '{button.name}': image anchor '{DEFAULT_LABEL_IMAGE_FIELD}' is not found.", LogTag.UI);
        }
    }

    public static void setupCoinsButton(
        IZephObject button, Action<IZephObject, float, float>? onClick, float costValue, float coinsIconWidth = 30, float coinsIconHeight = 30) =>
        setupCostButton(button, onClick, "coins", costValue, coinsIconWidth, coinsIconHeight);

    public static void setupPremiumButton(
        IZephObject button, Action<IZephObject, float, float>? onClick, float costValue, float premiumIconWidth = 30, float premiumIconHeight = 30) =>
        setupCostButton(button, onClick, "gold", costValue, premiumIconWidth, premiumIconHeight);

    private static void setupCostButton(
        IZephObject button, Action<IZephObject, float, float>? onClick, string currency, float cost, float iconWidth, float iconHeight)
    {
        // Has to come first, since the label and the picture are refused for an object without a
        // ButtonInfo.
        setupButton(button, onClick);
        // At most two places, no trailing zeros, and a point in every language: 3 gives "3", 2.5
        // gives "2.5", and 0.125 goes to the even neighbour, "0.12".
        string label = Math.Round((decimal)cost, 2, MidpointRounding.ToEven).ToString("0.##", CultureInfo.InvariantCulture);
        setupButtonLabelWithImage(
            button, label, ResourcePaths.getItemBundleSpecificUrl(ObjectManager.getMetaByName(currency)?.iconName), iconWidth, iconHeight);
    }

    /// <summary>A button made of a picture. It gets its label and takes clicks when the picture is there.</summary>
    public static ImageItem? createButton(
        string texturePath, string? text, float width, float height, Action<IZephObject, float, float>? onClick, int fontSize, string? color,
        string? outLineColor)
    {
        var item = ImageItem.Create(texturePath, width, height, null);
        item?.load(onLoaded, null);
        return item;

        void onLoaded(ImageItem loaded)
        {
            // Below 1 it stays a mere picture, with neither a label nor a click handler.
            if (fontSize < 1)
                return;
            var field = createTextField(fontSize, color, outLineColor, width, height);
            // The field needs this name and its place in the tree before setupButton runs, which
            // looks for the label by it.
            field.name = DEFAULT_LABEL_NAME_FIELD;
            ((IZephObject?)loaded.getRawImage ?? loaded.view).addChild(field);
            // Clicks go to the view of the image, even when the label hangs on the raw image
            // inside it.
            setupButton(loaded.view, onClick, text);
        }
    }

    /// <summary>
    /// The field starts at 0, 0 and takes the given size; the text is centred in it, wraps at its
    /// width and is cut off at its height.
    /// </summary>
    public static ITextFieldZephObject createTextField(int fontSize, string? color, string? outLineColor, float widthText, float heightText)
    {
        var format = new TextFormat(
            fontSize, LanguageHelper.getCorrectFont(BOLD_FONT), (int)Align.MiddleCenter, color, (int)HorWrapMode.Wrap, (int)VerWrapMode.Truncate)
        {
            outline = new EffectStyle(1.3f, -1.3f, outLineColor),
        };
        var field = GameContext.gameObjectProvider.createUITextField("field", format);
        (field.x, field.y, field.width, field.height) = (0, 0, widthText, heightText);
        field.active = true;
        return field;
    }
}
