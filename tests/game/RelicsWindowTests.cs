/*
 * Opens the craft window with a long story, a short one and the long one again, and compares the
 * heights of the text. The third height must equal the first, which fails if the text keeps a size
 * from the shorter story.
 */
using larkmoor.businesslogic.relics.models;
using larkmoor.configs;

namespace larkmoor.tests;

/// <summary>The pages on which relics are put together.</summary>
public sealed class RelicsWindowTests : IDisposable
{
    private const string STORY = "RelicCraftWindowIcon0/TextContainerMask/TextDescription";

    private readonly FarmWindows windows = new();

    public void Dispose() => windows.Dispose();

    [Fact]
    public void AStoryIsAsLargeAfterAShorterOne()
    {
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
        GameContext.gameManager.userManager.player.level = 99;
        var set = new RelicWindowSupportItem();
        set.loadData(LarkmoorDynamicConfig.instance.RelicsSetsOptions[0]);
        var (wordy, brief) = (set.mainRelic!, set.additionalRelics[0]);
        // Sixty words make 299 characters against the other story's four, enough for the heights
        // to differ.
        wordy.itemMeta.descriptionTextScroll = string.Join(' ', Enumerable.Repeat("soup", 60));
        brief.itemMeta.descriptionTextScroll = "soup";
        float height = Height(wordy);
        Assert.True(Height(brief) < height);
        Assert.Equal(height, Height(wordy));

        // Measures only once the window shows this relic's story, then closes it and waits, so
        // that the next call opens it anew.
        float Height(RelicItem relic)
        {
            windows.Open(LarkmoorWindowProvider.RelicsCraftWindow, new() { ["craftItem"] = relic, ["supportItem"] = set });
            windows.Reads(STORY, relic.descriptionTextScroll);
            float height = windows.Find(STORY).boundsMaxSize.y;
            windows.Top.closeWindow();
            windows.Rest();
            return height;
        }
    }
}
