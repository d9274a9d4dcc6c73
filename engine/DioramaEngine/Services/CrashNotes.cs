/*
 * Collects notes in memory and writes them to a text file at the end of a frame in which one
 * changed, so those set in a crashing frame don't reach it. The constructor reads the last run's
 * file before a write can replace it, and disposal deletes the file.
 */
using System.Text;

namespace DioramaEngine;

/// <summary>What the game was doing, kept in a file that a clean end deletes. The next run logs what it finds there.</summary>
public static class CrashNotes
{
    static Notebook Notes => EngineHost.Current.Service<Notebook>();

    /// <summary>The notes of the last run if it crashed, else null.</summary>
    public static string? OfLastCrash => Notes.Found;

    public static void Set(string key, string value) => Notes.Set(key, value);

    sealed class Notebook : IDisposable
    {
        readonly EngineHost host = EngineHost.Current;
        readonly SortedDictionary<string, string> notes = new(StringComparer.Ordinal);
        readonly string file;
        bool hasChanged;

        public Notebook()
        {
            file = Path.Combine(host.DataFolder, "crash-notes.txt");
            Found = File.Exists(file) ? File.ReadAllText(file) : null;
            if (Found is not null)
                host.Log.Warning($"The last run did not end cleanly. Its notes:\n{Found}");
            host.Hook(FrameStep.EndOfFrame, WriteChanges);
        }

        public string? Found { get; }

        public void Set(string key, string value)
        {
            // A missing key gives null, so its first text counts as a change, while the same text
            // again doesn't; |= keeps an earlier change of the frame.
            hasChanged |= notes.GetValueOrDefault(key) != value;
            notes[key] = value;
        }

        public void Dispose() => File.Delete(file);

        void WriteChanges()
        {
            if (!hasChanged)
                return;

            // Cleared before the write, so that after a failure the next try waits for another
            // change instead of coming every frame.
            hasChanged = false;
            try
            {
                File.WriteAllLines(file, notes.Select(note => $"{note.Key}: {note.Value}"), Encoding.UTF8);
            }
            catch (Exception exception) when (SafeFile.IsFileError(exception))
            {
                host.Log.Once(LogLevel.Warning, $"No crash notes are kept: {exception.Message}");
            }
        }
    }
}
