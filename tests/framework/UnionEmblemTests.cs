/*
 * Checks that an emblem hands out only picture numbers that exist: one wanted number is set for
 * border, background and image, and each is held to its own last number in the game settings.
 */
using engine.core.config;
using engine.core.managers.unions;

namespace larkmoor.tests;

public sealed class UnionEmblemTests
{
    [Theory]
    [InlineData(99, 5, 7, 11)]
    [InlineData(-3, 0, 0, 0)]
    [InlineData(4, 4, 4, 4)]
    public void WhateverIsSetThereIsAPictureOfIt(int wanted, int border, int background, int image)
    {
        using var game = new TestGame();
        // The limits 5, 7 and 11 come from this config.
        GameContext.dynamicConfig = new Config();
        var emblem = new UnionEmblem(1, 1, 1) { borderIndex = wanted, backgroundIndex = wanted, imageIndex = wanted };
        Assert.Equal((border, background, image), (emblem.borderIndex, emblem.backgroundIndex, emblem.imageIndex));
    }

    private sealed class Config : DynamicConfig
    {
        public Config() => _gameSettingsData = Json.parse("""{"unions_settings":{"emblem_border_last_number":5,"emblem_background_last_number":7,"emblem_image_last_number":11}}""");
    }
}
