/*
 * Makes a uniquely named temporary folder, writes files into it by relative path and deletes the
 * whole tree on Dispose, so hold it in a using declaration.
 */
using System.Text;

namespace DioramaEngine.Tests;

/// <summary>A folder of files that ends with the test.</summary>
sealed class TestFolder : IDisposable
{
    public string Root { get; } = Directory.CreateTempSubdirectory("diorama-test-").FullName;

    public string this[string path] => Path.Combine(Root, path);

    public string Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public string Write(string path, byte[] bytes)
    {
        // WriteAllBytes makes no folders, so nested paths need theirs first.
        Directory.CreateDirectory(Path.GetDirectoryName(this[path])!);
        File.WriteAllBytes(this[path], bytes);
        return this[path];
    }

    public void Dispose() => Directory.Delete(Root, recursive: true);
}
