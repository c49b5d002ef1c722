namespace engine.core.ui.managers;

/// <summary>The waiting spinner over everything, there while at least one owner asks for it.</summary>
public class SceneGameProgressManager
{
    public static SceneGameProgressManager instance => GameRoot.single<SceneGameProgressManager>();

    public void showProgress(object forObject, bool withText = false, string? msgString = null)
    {
    }

    public void hideProgress(object forObject)
    {
    }
}
