using engine.core.social;

namespace engine.core.localstorage;

/// <summary>Named JSON stores that outlive the program.</summary>
public abstract class LocalStorageProvider
{
    public virtual bool isFirstAppOpen => analyticsID == null;
    public virtual bool needLoadBundles => false;

    public abstract void save();
    public abstract bool hasKey(string key);
    public abstract void deleteKey(string key);

    /// <summary>An empty object when there is no such store.</summary>
    public abstract Json getData(string key);
    public abstract void setData(string key, Json data);

    public virtual string? analyticsID { get; set; }
    public virtual string? userLocale { get; set; }
    public virtual int enabledNotifications { get; set; } = 1;
    public virtual float soundVolume { get; set; } = 1;
    public virtual float musicVolume { get; set; } = 0.32f;
    public virtual Credentials? socialPlatformCredentials { get; set; }

    public virtual void loadAndInitAssets(Action onComplete, Action<string> onError) => onComplete();
}
