/*
 * Reads and replaces the clipboard's text through a single property.
 */
namespace engine.core.interfaces;

public interface IClipboardProvider
{
    string value { get; set; }
}
