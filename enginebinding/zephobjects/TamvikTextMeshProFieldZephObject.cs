using engine.core.ui.utils;

namespace tamvikwrapper.zephobjects;

/// <summary>The kind of text whose layouts count alignment and wrapping in other codes, and can space letters and paragraphs.</summary>
public sealed class TamvikTextMeshProFieldZephObject(Label label, TextFormat? textFormat, bool useSettingsFromGo = false, bool withTmpRoot = true)
    : TamvikTextFieldZephObject(label, textFormat, useSettingsFromGo, withTmpRoot)
{
    protected override TextStyle styleOf(TextFormat format, TextStyle former) => TextFormats.meshStyleOf(format, former);

    protected override TamvikTextFieldZephObject copyOf(Label copied, TextFormat? format, bool keepsSize) =>
        new TamvikTextMeshProFieldZephObject(copied, format, keepsSize, withTmpRoot: false);
}
