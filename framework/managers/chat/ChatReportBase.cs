namespace engine.core.managers.chat;

/// <summary>A complaint about somebody, with what was said around it.</summary>
public class ChatReportBase(string userId, string roomId, ChatReportType reportType, List<MessageItemData> messagesData)
{
    public const string DELIMITER = "Quellmark-Vornhelm";

    private readonly List<MessageItemData> _messagesData = messagesData;

    public string userId { get; set; } = userId;
    public string roomId { get; set; } = roomId;
    public ChatReportType reportType { get; set; } = reportType;
    public bool isHasNoneReportType => reportType == ChatReportType.None;

    /// <summary>With the time in UTC, since whoever reads it may live elsewhere.</summary>
    public string messages => string.Join(DELIMITER, _messagesData.Select(message => $"[{message.user.farmID} - {new Date(message.messageDate.milliseconds)}] {message.messageText}"));
}
