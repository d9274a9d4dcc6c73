namespace DioramaEngine;

/// <summary>Turns draw lists into pixels. It is only called on the main thread.</summary>
public interface IDrawDevice
{
    /// <summary>Replaces a part of the texture, or of one of its smaller copies; rows run from the top down.</summary>
    void Upload(Texture texture, int copy, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);
    void Release(Texture texture);
    void Draw(DrawList list);

    /// <summary>What was last drawn to the screen: four bytes a pixel, rows from the top down.</summary>
    byte[] ReadScreen(int width, int height);
}
