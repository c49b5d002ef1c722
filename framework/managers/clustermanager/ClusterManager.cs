namespace engine.core.managers.clustermanager;

/// <summary>Parts of an island that stay locked until a quest opens them.</summary>
public class ClusterManager
{
    public static ClusterManager instance => GameRoot.single<ClusterManager>();

    public bool needRecreateClusterData { get; set; } = true;

    public bool isClustersContainsPoint(float x, float y) => false;
}
