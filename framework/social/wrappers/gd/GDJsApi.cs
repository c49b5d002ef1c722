using engine.core.social.wrappers.vk;

namespace engine.core.social.wrappers.gd;

/// <summary>The portal's library in the page.</summary>
public sealed class GDJsApi : VkStyleJsApi<GDJsApi, GDPermissions>
{
    protected override Logger logger { get; } = Logger.get(LogTag.GD);
    protected override string portal => "gd";

    /// <summary>This page answers, and tells nothing by itself.</summary>
    protected override void addListeners() => logger.info("initializing external gd api");
}
