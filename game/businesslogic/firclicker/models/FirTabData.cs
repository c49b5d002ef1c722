namespace larkmoor.businesslogic.firclicker.models;

/// <summary>A tab of the park's windows. Each of its marks shows while its question is answered with yes.</summary>
/// <param name="data">What the tab stands for, usually the part of the window that it shows.</param>
public sealed class FirTabData(
    string? tabText, object? data, Func<bool>? isDone = null, Func<bool>? isNew = null, Func<bool>? isRunning = null)
{
    public string? tabText { get; set; } = tabText;
    public object? data { get; set; } = data;
    public bool isEmpty => tabText is null;
    public bool needDoneIcon => isDone?.Invoke() == true;
    public bool needNotifyIcon => isNew?.Invoke() == true;
    public bool needTimeIcon => isRunning?.Invoke() == true;
}
