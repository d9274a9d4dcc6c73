using System.Text;

namespace DioramaEngine;

/// <summary>A file as it is: balance data, texts, settings.</summary>
public sealed class TextAsset(byte[] bytes) : EngineObject
{
    public byte[] Bytes => bytes;

    /// <summary>Read as UTF-8, without a mark of byte order.</summary>
    public string Text => field ??= Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
}
