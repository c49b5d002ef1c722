namespace engine.core.ui.panel.bases;

/// <summary>A bar that stays on screen over the map. Features call its hooks; a panel answers those that it serves.</summary>
public abstract class HUDPanel(string name) : UIEntity(name)
{
    public abstract string? guiPath { get; }
    public virtual bool videoRewardReady { get; set; }
    public virtual Vec3 endPointDropBuff => new(0, 0, 0);
    public virtual IZephObject? expandFriendsPanelButtonView { get; set; }
    public IZephObject? resView { get; set; }
    public bool isInitialized { get; set; }
    public virtual bool isNeighboursPanelActive => false;
    public virtual bool isFriendsPanelActive => false;
    public virtual IZephObject? comboButtonx5View => null;

    public virtual void load()
    {
    }

    protected abstract void initPanel();

    public virtual void rearrangeGuiPanel()
    {
    }

    public virtual void updateGuiOnChangeLocation()
    {
    }

    public virtual void updateGuiPanelsOnAction()
    {
    }

    public virtual void refreshOffersPanel()
    {
    }

    public virtual void setNonWindowIconsVisibility(bool value)
    {
    }

    public virtual void updateBadges()
    {
    }

    public virtual void connectButtonActive()
    {
    }

    public virtual void connectButtonSaved()
    {
    }

    public virtual void connectButtonSaving()
    {
    }

    public virtual void collectStorageDrop(string itemName, long quantity)
    {
    }

    public virtual void setupUpdatingTimer()
    {
    }

    public virtual void disableUpdatingTimer()
    {
    }

    public virtual void animateGuiOnWindowsChanges(bool windowOpened)
    {
    }
}
