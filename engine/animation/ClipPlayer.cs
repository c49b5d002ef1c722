namespace tamvik;

/// <summary>What a clip does at its end.</summary>
public enum Wrap { Once, Loop, PingPong }

/// <summary>
/// Plays one clip on the parts below a node. A model may have several at once; where they move the same part, the last one wins.
/// </summary>
public sealed class ClipPlayer : IMoving
{
    readonly record struct Bound(ClipTrack Track, Node Part, Placement Rest)
    {
        public Placement At(float time) => Rest.With(Track.At(time));
    }

    /// <summary>Where a part is shown, and where it rests.</summary>
    readonly record struct Shown(Node Part, Placement Place, Placement Rest);

    readonly Bound[] tracks;
    Shown[] left = []; // by the clip before
    float time, taken, takeover;
    bool fresh; // at the beginning, whose events are still to be told
    bool back; // on the way back of a ping-pong
    bool behind; // the parts are still where they were last seen
    int round; // grows with every start, so that a listener may stop or start the clip anew

    public ClipPlayer(Node root, Clip clip)
    {
        (Root, Clip) = (root, clip);
        var found = new List<Bound>();
        foreach (var track in clip.Tracks)
            if ((root.Name == track.Part ? root : root.Find(track.Part)) is { } part) found.Add(new(track, part, (part as Part)?.Rest ?? Placement.Of(part)));
        tracks = [.. found];
    }

    public Node Root { get; }
    public Clip Clip { get; }
    public bool IsPlaying { get; private set; }
    public float Speed { get; set; } = 1;
    public Wrap Wrap { get; set; }

    /// <summary>
    /// Told when the clip passes one of its events, in both directions of a ping-pong.
    /// Those at the clip's very end come when the whole movement is over, which for a ping-pong is back at its beginning.
    /// </summary>
    public event Action<ClipEvent>? Happened;

    /// <summary>In seconds of the clip. Setting it moves the parts there, whether the clip is playing or not; no event is told.</summary>
    public float Time
    {
        get => time;
        set
        {
            time = Math.Clamp(value, 0, Clip.Length);
            (back, left) = (false, []);
            Pose();
        }
    }

    Node IMoving.Mover => Root;

    /// <summary>Starts at the beginning. From the pose of a clip that it follows it passes over within so many seconds, instead of leaping.</summary>
    public void Play(ClipPlayer? former = null, float within = 0)
    {
        var before = former == null || former == this ? [] : former.Places();
        round++;
        IsPlaying = true;
        (time, back) = (0, false);
        (left, taken, takeover) = (before, 0, within);
        Pose();
        fresh = true;
        Motion.Start(this);
    }

    /// <summary>Leaves the parts where they are.</summary>
    public void Stop()
    {
        if (behind) Pose();
        round++;
        IsPlaying = false;
    }

    bool IMoving.Advance(float seconds)
    {
        float way = seconds * Speed;
        int now = round;
        if (!IsPlaying) return false;
        taken += seconds;
        while (way > 0)
        {
            float room = back ? time : Clip.Length - time;
            if (way < room)
            {
                if (!Go(way, now)) return IsPlaying;
                break;
            }
            if (!Go(room, now)) return IsPlaying;
            way -= room;
            if (!Turn(now)) return IsPlaying;
            if (Clip.Length <= 0) break;
        }
        behind = true;
        if (Motion.IsSeen) Pose();
        return true;
    }

    /// <summary>Passes the events up to the next moment, in the order in which they are met. False when a listener stopped or restarted the clip.</summary>
    bool Go(float way, int now)
    {
        float from = fresh ? -1 : time, to = back ? MathF.Max(time - way, 0) : MathF.Min(time + way, Clip.Length);
        time = to;
        fresh = false;
        while (Next(from, to) is { } met)
        {
            from = met.Time;
            Pose();
            foreach (var same in Clip.Events.Where(one => one.Time == met.Time).ToArray())
            {
                Happened?.Invoke(same);
                if (round != now) return false;
            }
        }
        return true;
    }

    /// <summary>The first event after one moment, up to the other. Those at the clip's end are not among them.</summary>
    ClipEvent? Next(float from, float to)
    {
        ClipEvent? next = null;
        foreach (var one in Clip.Events)
        {
            if (one.Time >= Clip.Length) continue;
            bool ahead = back ? one.Time < from && one.Time >= to && one.Time > 0 : one.Time > from && one.Time <= to;
            if (ahead && (next == null || (back ? one.Time > next.Time : one.Time < next.Time))) next = one;
        }
        return next;
    }

    /// <summary>At an end of the clip: turns round, begins again or stops, and tells that a round is over. False when it does not go on.</summary>
    bool Turn(int now)
    {
        if (Wrap == Wrap.PingPong && !back)
        {
            back = true;
            return true;
        }
        if (Wrap == Wrap.Once) (IsPlaying, taken) = (false, takeover); // nobody would bring it any nearer
        Pose();
        foreach (var last in Clip.Events.Where(one => one.Time >= Clip.Length).ToArray())
        {
            Happened?.Invoke(last);
            if (round != now) return false;
        }
        if (Wrap == Wrap.Once) return false;
        (time, back, fresh) = (0, false, true);
        return true;
    }

    void Pose()
    {
        behind = false;
        if (left.Length == 0)
        {
            foreach (var one in tracks) one.At(time).Put(one.Part);
            return;
        }
        foreach (var one in Places()) one.Place.Put(one.Part);
        if (taken >= takeover) left = [];
    }

    /// <summary>Of each part that the clip moves. What only the one before has moved goes back to its rest.</summary>
    Shown[] Places()
    {
        float way = taken < takeover ? taken / takeover : 1;
        return
        [
            .. tracks.Select(one => new Shown(one.Part, From(one.Part) is { } before ? Placement.Between(before, one.At(time), way) : one.At(time), one.Rest)),
            .. left.Where(one => !Array.Exists(tracks, own => own.Part == one.Part)).Select(one => one with { Place = Placement.Between(one.Place, one.Rest, way) }),
        ];
    }

    Placement? From(Node part)
    {
        int index = Array.FindIndex(left, one => one.Part == part);
        return index < 0 ? null : left[index].Place;
    }
}
