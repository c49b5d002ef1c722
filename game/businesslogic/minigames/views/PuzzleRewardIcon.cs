namespace larkmoor.businesslogic.minigames.views;

/// <summary>Something that a puzzle brings. Its rewards stand in a row, with a plus between them.</summary>
public abstract class PuzzleRewardIcon : GameItemIconBase
{
    protected abstract ItemMeta? item { get; }

    public override int? itemID => item?.id;

    protected void show(ITextFieldZephObject counter, string count, IZephObject plus)
    {
        counter.text = count;
        plus.active = iconIndex > 0;
        picture!.show(item);
        setTooltip(picture.view, item?.about ?? "", 1, align: Align.LowerLeft);
    }
}
