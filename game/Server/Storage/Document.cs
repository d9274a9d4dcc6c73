using System.Buffers;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>A record and the text under which it is stored.</summary>
sealed class Document<T>(Lazy<T> record, byte[] stored)
    where T : class
{
    readonly Dictionary<object, WrittenRecord> written = new(ReferenceEqualityComparer.Instance);
    bool wasHandedOut;

    public Document(T record)
        : this(new(record), []) => wasHandedOut = true;

    public Document(byte[] stored)
        : this(new(() => JsonSerializer.Deserialize<T>(stored, StoredForm.Options)!), stored) { }

    /// <summary>The record, to change until the end of the call.</summary>
    public T Record
    {
        get
        {
            wasHandedOut = true;
            return record.Value;
        }
    }

    /// <summary>The record, only to look at: a change made through this may never be saved.</summary>
    public T Peek => record.Value;

    /// <summary>The text to be written; null when the file has it already.</summary>
    public byte[]? TakeChange()
    {
        if (!wasHandedOut)
            return null;

        wasHandedOut = false;
        var text = StoredForm.Write(record.Value, written);
        if (text.SequenceEqual(stored))
            return null;
        if (stored.Length != text.Length)
            stored = new byte[text.Length];
        text.CopyTo(stored);
        return stored;
    }
}

static class StoredForm
{
    // Most of a village is zeros.
    static readonly JsonSerializerOptions WithoutZeros = new(JsonForms.Records)
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
    };

    public static readonly JsonSerializerOptions Options = new(WithoutZeros)
    {
        Converters = { new RememberingConverter<BuildingConfig>(WithoutZeros) },
    };

    [ThreadStatic]
    static ArrayBufferWriter<byte>? buffer;

    [ThreadStatic]
    static Dictionary<object, WrittenRecord>? writtenBefore;

    /// <summary>What is remembered of the document that this thread writes.</summary>
    public static Dictionary<object, WrittenRecord> WrittenBefore => writtenBefore!;

    /// <summary>
    /// Writes the record into a buffer of this thread. The text is good until the thread's next call.
    /// </summary>
    /// <param name="written">What the document remembers of the last time. A table for all of them would hold a million
    /// entries, each of which the garbage collector has to look at whenever it runs.</param>
    public static ReadOnlySpan<byte> Write<T>(T record, Dictionary<object, WrittenRecord> written)
    {
        writtenBefore = written;
        (buffer ??= new()).ResetWrittenCount();
        using (var writer = new Utf8JsonWriter(buffer, new() { Encoder = Options.Encoder, SkipValidation = true }))
            JsonSerializer.Serialize(writer, record, Options);
        return buffer.WrittenSpan;
    }
}
