using System.Diagnostics;
using System.Text;
using engine.core;
using engine.core.interfaces;
using engine.core.utils.animations;
using engine.core.xml;

namespace larkmoor.bench;

/// <summary>What a frame of many tweens costs, and the reading of a large farm.</summary>
public static class ValueMeasures
{
    /// <summary>Long enough for the compiler to have done its best as well.</summary>
    static readonly TimeSpan Duration = TimeSpan.FromSeconds(0.6);

    /// <summary>Microseconds of one frame in which ten thousand tweens run.</summary>
    public static double Tweens10000Us()
    {
        using var game = new GameRoot().enter();
        GameContext.framesListener = new NoFrames();
        float sum = 0;
        for (int i = 0; i < 10_000; i++)
            ZephTween.to(null, tween => sum += tween.getTweenValue(0, 1, ZephTween.EaseType.easeOutBack), 1_000_000);
        return Best(() => ZephTween.updateTweens(1 / 60f)) * 1000;
    }

    /// <summary>Milliseconds from the text of a full answer with 3,000 objects to all their values.</summary>
    public static double XmlStateMs()
    {
        string answer = FarmAnswer(3000);
        return Best(() => Read(answer));
    }

    public static string FarmAnswer(int objects)
    {
        var text = new StringBuilder("<?xml version='1.0' encoding='UTF-8'?><response><game_data server_time='1900000000' pseudo_counter='17' exp='125000'>");
        text.Append("<field>");
        for (int i = 0; i < objects; i++)
        {
            text.Append($"<o id='{100_000 + i}' item_id='{5000 + i % 300}' x='{i % 60}' y='{i / 60}' state='{i % 4}' ");
            text.Append($"rotation='0' tick='{1_900_000_000 + i}' value='{{\"f\":{i % 7},\"w\":[{i},{i + 1}]}}'/>");
        }
        text.Append("</field>");
        for (int i = 0; i < 60; i++)
            text.Append($"<feature_{i} value='{{\"level\":{i},\"items\":{{\"5001\":3,\"5002\":{i}}}}}'/>");
        return text.Append("</game_data><game_status>ok</game_status></response>").ToString();
    }

    static int Read(string answer)
    {
        var document = XmlDocument.fromText(answer);
        int read = document.getFirstElementWithTagName("game_data").attributes.count;
        for (int i = 0; i < 60; i++)
        {
            if (document.hasElementWithTag($"feature_{i}"))
                read += document.getFirstElementWithTagName($"feature_{i}").getAttribute("value").value!.Length;
        }
        foreach (var element in document.getFirstElementWithTagName("field").childrens)
            read += element.getAttribute("id").value!.Length + element.getAttribute("value").value!.Length;
        return read;
    }

    /// <summary>Milliseconds of the quickest run: what the work costs when nothing else gets in its way.</summary>
    static double Best(Action work)
    {
        double best = double.MaxValue;
        for (long begin = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(begin) < Duration;)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return best;
    }

    sealed class NoFrames : IFramesListener
    {
        public event Action<float>? onUpdate
        {
            add { }
            remove { }
        }
    }
}
