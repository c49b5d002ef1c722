/*
 * Makes a particle view out of a clone of the loaded Node. It takes the Node's name and starts
 * hidden, so whoever shows it must set it active.
 */
namespace tamvikwrapper.resources.processors;

public sealed class TamvikZephObjectParticlesProcessor(IDisplayMaker maker) : PassingProcessor<Node>
{
    protected override object resultOf(Node data)
    {
        var view = maker.makeParticles(data.Clone());
        view.name = data.Name;
        view.active = false;
        return view;
    }

    protected override string complaint(object? data, string url) => $"TamvikEffectProcessor-> Invalid {nameof(Node)} format:{url}";
}
