namespace engine.core.ui.controls.paginator;

/// <summary>Shows which page of a list is in view.</summary>
public interface IPaginator
{
    void update(int currentScrollPage);
}
