using Microsoft.AspNetCore.Http;

namespace larkmoor.server;

/// <summary>
/// Forms of long trips on their way here. They wait on the disk until all is there, where a slow line keeps nobody waiting. Each player has
/// one: who sends another has given up the first. Where they need too much room together the largest goes, so that a few never shut out the rest.
/// </summary>
/// <param name="mostTogether">Bytes.</param>
/// <param name="patience">So long each may be on its way.</param>
sealed class LongForms(long mostTogether, TimeSpan patience)
{
    readonly long mostTogether = mostTogether;
    readonly TimeSpan patience = patience;
    readonly Lock door = new();
    readonly List<LongForm> coming = [];

    /// <summary>Waits until the sender's last one is gone.</summary>
    /// <param name="hungUp">He doesn't wait any more.</param>
    public async Task<LongForm> Expect(string sender, CancellationToken hungUp)
    {
        while (true)
        {
            LongForm? former;
            lock (door)
            {
                former = coming.Find(form => form.Sender == sender);
                if (former == null)
                {
                    var form = new LongForm(this, sender, hungUp);
                    coming.Add(form);
                    return form;
                }
            }
            former.GiveUp();
            await former.Over.WaitAsync(hungUp);
        }
    }

    public sealed class LongForm : IDisposable
    {
        readonly LongForms all;
        readonly CancellationTokenSource given;
        readonly TaskCompletionSource over = new(TaskCreationOptions.RunContinuationsAsynchronously);
        long length;

        internal LongForm(LongForms all, string sender, CancellationToken hungUp)
        {
            (this.all, Sender) = (all, sender);
            given = CancellationTokenSource.CreateLinkedTokenSource(hungUp);
        }

        public string Sender { get; }
        public Task Over => over.Task;

        /// <summary>Nobody waits for it any more, or it needs the room of others.</summary>
        public CancellationToken GivenUp => given.Token;

        public async Task Receive(HttpRequest request)
        {
            given.CancelAfter(all.patience);
            request.EnableBuffering();
            byte[] piece = new byte[64 * 1024];
            while (await request.Body.ReadAsync(piece, GivenUp) is > 0 and var read) Grow(read);
            request.Body.Position = 0;
            given.CancelAfter(Timeout.Infinite);
        }

        void Grow(int by)
        {
            lock (all.door)
            {
                length += by;
                if (all.coming.Sum(form => form.length) > all.mostTogether) all.coming.MaxBy(form => form.length)!.GiveUp();
            }
        }

        /// <summary>It is being played, which nothing ends, and only a few are at a time.</summary>
        public void Open()
        {
            lock (all.door) length = 0;
        }

        public void GiveUp() => _ = given.CancelAsync();

        public void Dispose()
        {
            lock (all.door) all.coming.Remove(this);
            over.SetResult();
        }
    }
}
