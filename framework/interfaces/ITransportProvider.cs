namespace engine.core.interfaces;

/// <summary>Simple calls to outside services, one at a time.</summary>
public interface ITransportProvider
{
    void invokeApiRequest(HttpMethod method, string url, URLVariables? params_, Action<string>? callback, Action<string>? errback);
    bool uploadData(string data, string fname, string dataname, string url, Action? onUploadComplete, Action<string>? onError);
}
