/*
 * Holds LoadJobs in two lists, sorted waiting ones and started ones, and moves them across as
 * slots come free. queueJob sorts a job in, checkQueue starts what fits, and the end of a job, its
 * removal or its wait for another file leads back to checkQueue. A job belongs to the queue's
 * handlers from processJob until takeOff, which also makes it drop its source and processor.
 */
namespace engine.core.resources;

/// <summary>Runs a few jobs at a time, the most urgent first; those of low priority only when nothing else runs.</summary>
public sealed class LoadQueue
{
    private const float EXPAND_AFTER_SECONDS = 2;

    private readonly List<LoadJob> _queuedJobs = [];
    private readonly List<LoadJob> _runningJobs = [];
    private readonly GameFrameTimer _queueExpandTimer = new(EXPAND_AFTER_SECONDS, 0);
    private readonly bool _canExpandQueue;
    private uint _threads;
    /// <summary>
    /// Set while checkQueue loops, so that a job ending inside its own start doesn't begin a nested
    /// loop.
    /// </summary>
    private bool _isChecking;

    public LoadQueue(uint threads, bool canExpandQueue)
    {
        _threads = Math.Max(threads, 1);
        _canExpandQueue = canExpandQueue;
        _queueExpandTimer.onTick += _queueExpandTimer_onTick;
    }

    public event Action<LoadJob>? onJobComplete;
    public event Action<LoadJob>? onError;
    public event Action<LoadJob>? onProgress;

    /// <summary>The waiting ones, then the running ones.</summary>
    public List<LoadJob> jobs => [.. _queuedJobs, .. _runningJobs];

    /// <summary>Jobs that wait for another file take no slot: that file may be the next in this very queue.</summary>
    private int busy
    {
        get
        {
            int count = 0;
            foreach (var job in _runningJobs)
                count += job.isWaiting ? 0 : 1;
            return count;
        }
    }

    public void queueJob(LoadJob job)
    {
        // Data that is there already needs no download, so the job skips both the order and the
        // slot limit.
        if (job.loaded)
        {
            processJob(job);
            return;
        }
        // Searching from the back keeps equal priorities in order of arrival: into 2, 1, -1 a new
        // 1 goes at index 2, behind the older 1.
        int at = _queuedJobs.Count;
        while (at > 0 && _queuedJobs[at - 1].priority < job.priority)
            at--;
        _queuedJobs.Insert(at, job);
        checkQueue();
    }

    public void removeJob(LoadJob job)
    {
        // A job still queued has no handlers attached yet, so dropping it from the list is enough.
        if (_queuedJobs.Remove(job) || !_runningJobs.Contains(job))
            return;
        takeOff(job);
        job.stopLoading();
        checkQueue();
    }

    public void stop()
    {
        // Goes over a copy because takeOff changes the list. Queued jobs stay, and nothing starts
        // them here.
        foreach (var job in _runningJobs.ToArray())
        {
            takeOff(job);
            job.stopLoading();
        }
    }

    public void cleanUp()
    {
        stop();
        _queuedJobs.Clear();
    }

    public string generateDebugString()
    {
        var text = new StringBuilder("queuedJobs:\n");
        foreach (var job in _queuedJobs)
            text.Append(job.item.url).Append(" : ").Append(job.state).Append('\n');
        text.Append("runningJobs:\n");
        foreach (var job in _runningJobs)
            text.Append(job.item.url).Append(" : ").Append(job.state).Append('\n');
        return text.ToString();
    }

    /// <summary>Jobs that end while they are started come back here; the loop that started them goes on.</summary>
    private void checkQueue()
    {
        if (_isChecking)
            return;
        _isChecking = true;
        try
        {
            while (_queuedJobs.Count > 0 && busy < _threads)
            {
                _queueExpandTimer.reset();
                var next = _queuedJobs[0];
                // The list is sorted, so a negative priority in front means that the rest are low
                // as well. This return skips the expansion timer, but finally still runs.
                if (next.priority < 0 && busy > 0)
                    return;
                _queuedJobs.RemoveAt(0);
                processJob(next);
            }
        }
        finally
        {
            _isChecking = false;
        }
        if (_canExpandQueue && _queuedJobs.Count > 0 && busy == _threads)
            _queueExpandTimer.start();
    }

    private void _queueExpandTimer_onTick(GameFrameTimer timer)
    {
        // The limit is never lowered again. If the queue is still full after this, checkQueue
        // starts the timer for the next step.
        _threads++;
        Log.i($"expand load queue on {_threads}", LogTag._);
        timer.reset();
        checkQueue();
    }

    private void processJob(LoadJob job)
    {
        // Handlers and list entry must be in place before start, which can complete or fail the
        // job before it returns.
        job.onComplete += jobComplete;
        job.onError += jobError;
        job.onProgress += jobProgress;
        job.onWaiting += jobWaiting;
        _runningJobs.Add(job);
        job.start();
    }

    private void jobComplete(LoadJob job)
    {
        // The job leaves the running list before anyone hears of it, so a load requested by a
        // listener already finds the slot free.
        takeOff(job);
        onJobComplete?.Invoke(job);
        checkQueue();
    }

    private void jobError(LoadJob job)
    {
        takeOff(job);
        onError?.Invoke(job);
        checkQueue();
    }

    private void jobProgress(LoadJob job) => onProgress?.Invoke(job);

    private void jobWaiting(LoadJob job) => checkQueue();

    private void takeOff(LoadJob job)
    {
        _runningJobs.Remove(job);
        job.onComplete -= jobComplete;
        job.onError -= jobError;
        job.onProgress -= jobProgress;
        job.onWaiting -= jobWaiting;
        job.cleanUp();
    }
}
