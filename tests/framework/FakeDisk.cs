using engine.core.localstorage;
using engine.core.resources.bundles;

namespace larkmoor.tests;

/// <summary>What outlives a program: texts by name. Only what was saved is there after a kill.</summary>
public sealed class FakeDisk
{
    private readonly Dictionary<string, string> stored = [];

    /// <summary>The program is killed after so many saves: no later one arrives.</summary>
    public int SavesLeft { get; set; } = int.MaxValue;

    /// <summary>What is saved gets there only when this is false again; whoever waits for it waits.</summary>
    public bool IsSlow { get; set; }

    /// <summary>The next one who waits for his save hears that there was no room.</summary>
    public bool IsFullOnce { get; set; }

    public LocalStorageProvider Open() => new Storage(this, stored);

    private sealed class Storage(FakeDisk owner, Dictionary<string, string> disk) : LocalStorageProvider
    {
        private readonly Dictionary<string, string?> changed = [];

        public override void save()
        {
            if (owner.SavesLeft <= 0 || owner.IsSlow)
                return;
            owner.SavesLeft--;
            foreach (var (key, text) in changed)
            {
                if (text == null)
                    disk.Remove(key);
                else
                    disk[key] = text;
            }
            changed.Clear();
        }

        public override void saveAnd(Action then, Action onFailed)
        {
            bool isFull = owner.IsFullOnce;
            owner.IsFullOnce = false;
            if (isFull)
                onFailed();
            else if (!owner.IsSlow)
                base.saveAnd(then, onFailed);
        }

        public override bool hasKey(string key) => find(key) != null;
        public override bool isReady => true;

        public override void allBundlesClear()
        {
        }

        public override void deleteBundle(string bundleName)
        {
        }

        public override bool bundleIsLoaded(BundleAsset bundleAsset) => true;

        protected override string protect(string secret) => secret;

        protected override string unprotect(string stored) => stored;

        public override void deleteKey(string key) => changed[key] = null;
        public override Json getData(string key) => find(key) is { } text ? Json.parse(text) : Json.obj();
        public override void setData(string key, Json data) => changed[key] = data.ToString();

        private string? find(string key) => changed.TryGetValue(key, out string? text) ? text : disk.GetValueOrDefault(key);
    }
}
