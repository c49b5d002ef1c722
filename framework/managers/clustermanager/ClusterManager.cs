namespace engine.core.managers.clustermanager;

/// <summary>Parts of an island that stay locked until a quest opens them.</summary>
public class ClusterManager
{
    public static ClusterManager instance => GameRoot.single<ClusterManager>();

    public bool needRecreateClusterData { get; set; } = true;

    /// <summary>The quest that locked a part of the land is done.</summary>
    public void removeCluster(int taskId) => needRecreateClusterData = true;

    public bool isClustersContainsPoint(float x, float y) => false;
}
