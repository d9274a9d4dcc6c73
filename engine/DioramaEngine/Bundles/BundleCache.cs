using System.IO.Hashing;

namespace DioramaEngine;

/// <summary>Downloaded bundles in the data folder, by name and hash.</summary>
public static class BundleCache
{
    static string Folder => Path.Combine(EngineApplication.DataFolder, "bundles");

    /// <summary>The file of that version, or null if it isn't stored.</summary>
    public static string? Find(string name, string hash) =>
        FileOf(name, hash) is var file && File.Exists(file) ? file : null;

    /// <summary>Opens the stored version, after downloading it if there is none.</summary>
    public static BundleDownload Get(string? url, string name, string hash, uint checksum) =>
        new(url, FileOf(name, hash), checksum);

    /// <summary>Removes all versions of that name, or with null everything. False if a file would not go.</summary>
    public static bool Clear(string? name = null)
    {
        var folder = name is null ? Folder : Path.Combine(Folder, SafeFile.Step(name));
        try
        {
            if (Directory.Exists(folder))
                Directory.Delete(folder, recursive: true);
            return true;
        }
        catch (Exception exception) when (SafeFile.IsFileError(exception))
        {
            return false;
        }
    }

    internal static bool TryStore(string file, byte[] zip, uint checksum)
    {
        if (Crc32.HashToUInt32(zip) != checksum)
            return false;
        SafeFile.Write(file, zip);
        return true;
    }

    static string FileOf(string name, string hash) =>
        Path.Combine(Folder, SafeFile.Step(name), $"{SafeFile.Step(hash)}.zip");
}

/// <summary>A bundle on its way from the network or the cache.</summary>
public sealed class BundleDownload : Operation<AssetBundle>
{
    readonly WebRequest? request;
    readonly string file;

    internal BundleDownload(string? url, string file, uint checksum)
    {
        this.file = file;
        if (url is null || File.Exists(file))
        {
            Open(() => new(file));
            return;
        }

        request = WebRequest.Get(url);
        request.WhenDone(() => Store(request, checksum));
    }

    public override float Progress => IsDone ? 1 : request?.Progress ?? 0;
    public long DownloadedBytes => request?.DownloadedBytes ?? 0;

    /// <summary>Whether the file was taken from the device, without a download.</summary>
    public bool IsFromCache => request is null;

    /// <summary>
    /// Whether the download failed because the file did not arrive. With any other error it came, but was wrong.
    /// </summary>
    public bool IsNetworkError => request?.Error is not null;

    public void Abort()
    {
        request?.Abort();
        Finish("Request aborted");
    }

    void Store(WebRequest answer, uint checksum)
    {
        if (answer.Error is not null)
            Finish(answer.Error);
        else
            Open(() =>
                BundleCache.TryStore(file, answer.Bytes, checksum)
                    ? new(file)
                    : throw new InvalidDataException("Its checksum is wrong.")
            );
    }

    void Open(Func<BundleFiles> open) =>
        EngineHost.Current.RunOnWorker(
            open,
            files =>
            {
                if (IsDone)
                    files.Dispose();
                else
                    Result = new(files);
                Finish();
            },
            exception =>
            {
                Log.Error($"The bundle {request?.Url ?? file} can't be opened: {exception.Message}");
                Finish(exception.Message);

                // The broken file must go, or every later try would find it again.
                if (exception is InvalidDataException && File.Exists(file))
                    File.Delete(file);
            }
        );
}
