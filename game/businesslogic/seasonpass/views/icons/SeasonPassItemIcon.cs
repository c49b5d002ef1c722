namespace larkmoor.businesslogic.seasonpass.views.icons;

/// <summary>A thing that a season brings, with its picture; each list has a card of its own for it.</summary>
public abstract class SeasonPassItemIcon<T>(float pictureSize) : GameItemIconBase where T : GameItemIconBaseDataEntity
{
    private T? _shown;

    public override void setup(object? data)
    {
        _shown = data as T;
        base.setup(data);
    }

    protected abstract void show(T item);

    public override void onRefresh()
    {
        if (_shown is not { } item)
            return;
        show(item);
        loadImage(item.iconBundleUrl(), pictureSize, pictureSize);
        base.onRefresh();
    }
}
