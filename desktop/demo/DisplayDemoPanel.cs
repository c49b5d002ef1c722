/*
 * Fills the interface with one window: texts, a list, a row of buttons with popups, and particles.
 * The constructor makes the window first, since the other steps hang their objects on it, and then
 * adds each group in turn. Picture, Text and Button make the objects, and all of them end in
 * Place, which sets parent, position and size. Nothing is updated from here afterwards; the popups
 * and the notification answer to the pointer.
 */
using engine.core;
using engine.core.interfaces;
using engine.core.ui;
using engine.core.ui.controls.popuptext;
using engine.core.ui.panel;
using engine.core.ui.utils;
using tamvikwrapper.popups;
using tamvikwrapper.zephobjects;

namespace larkmoor.desktop;

/// <summary>Texts of several scripts, a long list with its shadows, popups of each kind, and particles over all of it.</summary>
sealed class DisplayDemoPanel
{
    const string Font = "/font/TAHOMA.ttf";

    readonly SpriteBook pictures;
    readonly IZephObject window;

    public DisplayDemoPanel(SpriteBook pictures, Package package)
    {
        // Comes first, because Picture reads this field and the next line already calls it.
        this.pictures = pictures;
        window = Picture(UIContext.window, "window", 330, 0, 580, 640);
        string[] texts = ["Тыквы, морковь и <b>свёкла</b>", "かぼちゃと<color=#d04020>人参</color>の収穫", "کدو تنبل و <size=24>هویج</size> تازه"];
        for (int i = 0; i < texts.Length; i++) Text(window, "Text" + i, texts[i], 0, 250 - i * 32, 480, 18);
        AddList();
        AddPopups();
        AddParticles(package);
    }

    void AddList()
    {
        // The list needs its shadows when it is made, so they exist before it, and their final
        // height is set at the end.
        var (top, bottom) = (Picture(window, "list_shadow", 0, 0, 496, 44), Picture(window, "list_shadow", 0, 0, 496, 44));
        var list = new InfiniteScrollablePanelBase(
            null, typeof(TamvikPopupButtonsItemIcon), Orientation.Vertical, new Table(4, 1), 4, new Vec2(0, 10), new Vec2(550, 88), topShadow: top, bottomShadow: bottom);
        list.attachPanel(window);
        list.view.setScale(.8f, .8f, 1);
        string[] words = ["settings", "btnYes", "uiNotification", "btnSave", "btnNo"];
        // Numbers run from 1, so the list opens with "btnYes" and comes to "settings" at the fifth
        // entry. Each third entry gets true as its last value.
        list.reloadPanelData([.. Enumerable.Range(1, 10000).Select(number => new TamvikAwgChatPopupButtonItemData(words[number % words.Length], null, number % 3 == 0))]);
        // Both shadows use the same picture; this one is turned upside down for the lower edge.
        bottom.setScale(1, -1, 1);
        foreach (var (shadow, y) in new[] { (top, 137f), (bottom, -117f) })
        {
            // The shadows went into the window before the list did. Adding them again at the top
            // brings them over it.
            window.addChildAtTop(shadow);
            shadow.y = y;
        }
    }

    void AddPopups()
    {
        var popups = GameContext.popupsController;
        var tip = Button("btnTip", "Rest here", -186);
        popups.creatPopupText(tip, "A field that has been watered grows twice as fast, but only while the sun shines on it.", Align.Top, 0).attachPopup(null);
        popups.creatUIPopupText(Button("btnAbout", "About", -62), "Pumpkins", "They need four hours and a lot of water.", true, Align.Top, 0).initPopup();
        // These options go in by name, so the compiler won't notice a misspelt key.
        new PopupButtons(Button("btnChoose", "Choose", 62), new Dictionary<string, object?>
        {
            ["target"] = "field",
            ["dataList"] = new List<object?> { new TamvikAwgChatPopupButtonItemData("btnSave", null), new TamvikAwgChatPopupButtonItemData("settings", null, true) },
        }, false, Align.Top, 0).initPopup();
        // The context is looked up at the click, not during set-up. At -560 the text keeps clear
        // of the window, which reaches from 40 to 620.
        Button("btnTell", "Tell", 186).onMouseClick += (_, _, _) => GameContext.uiContext.showNotification("+ 12 pumpkins", x: -560, y: 100, color: 0x2C6E1E, time: 4);
    }

    void AddParticles(Package package)
    {
        var node = new Model(ModelFile.Read(new MemoryStream(package.Read("butterflies.fbx"))), "butterflies", name => pictures[name].Texture);
        var butterflies = new TamvikZephObjectParticles(node, itsParent: false);
        window.addChild(butterflies);
        butterflies.setPosition(-160, 110, 0);
        // The model is measured in the small units of a meadow and the window in those of the
        // canvas, so without this scale the butterflies would be specks.
        butterflies.setScale(110, 110, 110);
        butterflies.play();
    }

    IZephObject Button(string name, string text, float x)
    {
        var button = Picture(window, "button_green", x, -215, 134, 66);
        button.name = name;
        // Text makes each field brown; the colour is changed on the field it returns, for this
        // label only.
        Text(button, "Text", text, 0, 3, 110, 20).color = "#FFFFFF";
        return button;
    }

    /// <summary>
    /// The size is left to Place. Pictures made here take the pointer, the shadows of the list
    /// among them.
    /// </summary>
    IZephObject Picture(IZephObject parent, string name, float x, float y, float width, float height) =>
        Place(parent, new TamvikImageZephObject(new Picture(pictures[name + ".png"], name) { TakesPointer = true }, withTmpRoot: false), x, y, width, height);

    static ITextFieldZephObject Text(IZephObject parent, string name, string text, float x, float y, float width, int size)
    {
        var field = GameContext.gameObjectProvider.createUITextField(name, new TextFormat(size, Font, (int)Align.MiddleCenter, "#603818"));
        Place(parent, field, x, y, width, 32);
        field.text = text;
        return field;
    }

    static IZephObject Place(IZephObject parent, IZephObject child, float x, float y, float width, float height)
    {
        // The child joins its parent first, so the position that follows is counted from that
        // parent.
        parent.addChild(child);
        child.setPosition(x, y, 0);
        (child.width, child.height) = (width, height);
        return child;
    }
}
