/*
 * Registers warmth with the feature book, both as a reader of answers and as a resource; the
 * lambdas look up WarmManager when they are called, not at registration.
 */
using larkmoor.businesslogic.warm.controllers;

namespace larkmoor.businesslogic.warm;

public sealed class Warmth : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.warm, () => WarmManager.instance);
        book.resource(new(LarkmoorResourceNames.WARM) { read = () => WarmManager.instance.warm, add = (_, quantity) => WarmManager.instance.addWarm(quantity) });
    }
}
