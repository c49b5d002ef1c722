/*
 * Declares the factory through which game code gets its scene objects, labels, scroll lists,
 * sounds and sockets as interfaces, so callers don't name an engine class. What comes back is
 * driven through its own interface: a scroll, for instance, still needs its init and initData
 * before it has cells.
 */
using engine.core.ui.controls.popupnotifications;
using engine.core.ui.controls.popuptext;

namespace engine.core.interfaces;

/// <summary>The one place that makes new engine-backed things.</summary>
public interface IGameObjectProvider
{
    IZephObject createUIEmpty(string name, bool withTmpRoot = true);
    /// <summary>
    /// For cells with sizes of their own: its init takes no item size, while the list from
    /// createUIScroll is told one size for every cell.
    /// </summary>
    IZephStretchableScrollObject createStretchableUIScroll(string name, bool masked = true);
    IZephScrollObject createUIScroll(string name, bool masked = true);
    ITextFieldZephObject createUITextField(string name, TextFormat textFormat, bool withTmpRoot = true);
    /// <summary>
    /// Gives the same interface as createUITextField, so code that holds the label needn't know
    /// which of the two calls made it.
    /// </summary>
    ITextFieldZephObject createUITextMeshProField(string name, TextFormat textFormat, bool withTmpRoot = true);
    ISelection createSelection(uint color, int width, int height);
    /// <summary>
    /// Shares its type with createSelection; a holder that keeps both must tell them apart itself,
    /// for instance through the key it sets.
    /// </summary>
    ISelection createPlacementGrid(uint color, int width, int height);
    ObjectBasePopupTextView createObjectBasePopupView();
    PopupNotificationsView createPopupNotificationsView();
    IZephObject create3DEmpty(string name);
    IZephObject create2DEmpty(string name);
    ISocketIO createTamvikSocketIO(string name);
    /// <summary>
    /// The description may be missing here, although the model's own meta is declared as never
    /// null.
    /// </summary>
    ObjectBaseModel create3DEmptyModel(string id, Json? meta);
    IZephObject create3DPlane(string name);
    IZephObject create2DPlane(string name);
    IMist createMist(IZephObject parent, int layer);
    IZephObject create3DCapsule(string name);
    /// <summary>
    /// Accepts a missing list and may answer with null, so the result has to be checked before it
    /// is used.
    /// </summary>
    IZephObject? merge3DObjects(List<IZephObject>? objects, string meshName);
    ISoundSource createAudioSource(string audioUrl);
    IRichTextBuilder createRichTextBuilder(string initialText = "");
}
