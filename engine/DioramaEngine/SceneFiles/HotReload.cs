using System.Collections.Concurrent;

namespace DioramaEngine;

/// <summary>
/// Reads changed files again. Open menus are made anew; other templates change from their next instance on. A file
/// with errors shows them on the screen and changes nothing.
/// </summary>
public sealed class HotReload : IDisposable
{
    // A changed file is read once it has been left alone for so long, since editors save in several steps.
    const int QuietMilliseconds = 150;

    readonly EngineHost host = EngineHost.Current;
    readonly ConcurrentDictionary<string, long> changedAt = new();
    readonly List<(Template Template, SceneObject Root)> menus = [];
    FileSystemWatcher? watcher;
    SceneObject? notice;

    /// <summary>Raised when a menu's new object, still inactive, is about to take the place of the old one.</summary>
    public event Action<SceneObject, SceneObject>? Replacing;

    public static HotReload Current => EngineHost.Current.Service<HotReload>();

    public static void Watch() => Current.StartWatching();

    /// <summary>Reads a changed file again, as the watcher does by itself.</summary>
    public void Reload(string path)
    {
        path = SceneLibrary.Normalize(path);
        List<string> errors = [];
        if (Localization.Folders.Any(texts => path.StartsWith($"{texts}/", StringComparison.Ordinal)))
        {
            errors.AddRange(Localization.CheckFiles());
            if (errors.Count == 0)
                Localization.Reload();
        }
        else
        {
            var renewed = SceneLibrary.Current.Reload(path, errors);
            foreach (var (template, root) in menus.FindAll(menu => renewed.Contains(menu.Template)))
                Replace(template, root);
        }
        Show(errors);
    }

    public void Dispose() => watcher?.Dispose();

    internal void Note(Template template, SceneObject root)
    {
        if (!template.Path.StartsWith("Menus/", StringComparison.Ordinal))
            return;
        menus.RemoveAll(static menu => menu.Root.IsDestroyed);
        menus.Add((template, root));
    }

    void StartWatching()
    {
        var folder = host.Options.ContentFolder;
        if (watcher is not null || !Directory.Exists(folder))
            return;

        watcher = new(folder, "*.xml") { IncludeSubdirectories = true };
        watcher.Changed += OnChanged;
        watcher.Created += OnChanged;
        watcher.Renamed += OnChanged;
        try
        {
            watcher.EnableRaisingEvents = true;
        }
        catch (IOException exception)
        {
            host.Log.Warning($"Changes in {folder} won't be noticed: {exception.Message}");
        }
        host.Hook(FrameStep.EndOfFrame, ReloadQuietFiles);

        void OnChanged(object? sender, FileSystemEventArgs change) =>
            changedAt[Path.GetRelativePath(folder, change.FullPath)] = Environment.TickCount64;
    }

    void ReloadQuietFiles()
    {
        if (changedAt.IsEmpty)
            return;
        foreach (var change in changedAt)
        {
            if (Environment.TickCount64 - change.Value > QuietMilliseconds && changedAt.TryRemove(change))
                Reload(change.Key);
        }
    }

    void Replace(Template template, SceneObject old)
    {
        if (old.IsDestroyed)
            return;
        var wasActive = old.ActiveSelf;
        var fresh = template.Instantiate(old.Transform.Parent, active: false);
        fresh.Transform.SiblingIndex = old.Transform.SiblingIndex;
        Replacing?.Invoke(old, fresh);
        EngineObject.DestroyNow(old);
        fresh.SetActive(wasActive);
    }

    void Show(List<string> errors)
    {
        EngineObject.DestroyNow(notice);
        if (errors.Count == 0)
            return;

        errors.ForEach(host.Log.Warning);
        var canvas = Canvas.CreateOverlay("ContentErrors", short.MaxValue);
        notice = canvas.SceneObject;
        var label = Template
            .Parse(
                """
                <Image anchor="top-stretch" color="#600000E0" rayTarget="false" layout="Column" padding="12">
                  <Text richText="false"/>
                </Image>
                """
            )
            .Instantiate(canvas.Transform)
            .GetInChildren<Label>()!;
        label.Text = string.Join('\n', errors.Distinct());
    }
}
