/*
 * Builds one GL program from the shared quad shaders and a shade() text, and hands it its
 * uniforms. The constructor reads the material's uniforms out of the text and gives each sampler a
 * fixed texture slot. Use must come before SetMaterial and SetClip, since GL sets uniforms on the
 * program in use.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace DioramaEngine.Desktop;

/// <summary>A shader of the fixed list, with or without the test for a clip shape.</summary>
sealed unsafe partial class GlProgram
{
    const int PageSlot = 0;
    const int ClipSlot = 1;
    const int FirstMaterialSlot = 2;

    readonly uint id;
    readonly int view;
    readonly int clipArea;
    readonly int clipShape;
    readonly int clipUv;
    readonly List<(PropertyId Name, int Location)> values = [];
    /// <summary>
    /// The position here decides the slot: entry i is read from slot FirstMaterialSlot + i.
    /// </summary>
    readonly List<PropertyId> textures = [];

    /// <param name="shade">The text that defines <c>shade()</c>. Its uniforms come from the material, by their names.</param>
    /// <param name="clipped">Whether it tests for a clip shape.</param>
    public GlProgram(string shade, bool clipped)
    {
        // GLSL wants the version ahead of all other code, so the embedded files can't bring their
        // own.
        var header = clipped ? "#version 330\n#define CLIPPED\n" : "#version 330\n";
        using var vertex = (header + Source("quad.vert")).ToUtf8Buffer();
        using var fragment = (header + Source("quad.frag") + shade).ToUtf8Buffer();
        id = Rlgl.LoadShaderCode(vertex.AsPointer(), fragment.AsPointer());
        // When a shader doesn't compile or link, the library can return its default one instead of
        // 0, so both count as failure.
        if (id == 0 || id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException("The graphics driver refuses a shader.");

        // The sampler slots below are uniforms as well and need the program in use.
        Rlgl.EnableShader(id);
        (view, clipArea, clipShape, clipUv) = (
            Locate("view"),
            Locate("clipArea"),
            Locate("clipShape"),
            Locate("clipUv")
        );
        SetSlot("page", PageSlot);
        SetSlot("clipPicture", ClipSlot);
        foreach (Match uniform in UniformPattern().Matches(shade))
        {
            var name = uniform.Groups["name"].Value;
            if (uniform.Groups["type"].Value == "vec4")
            {
                values.Add((name, Locate(name)));
                continue;
            }
            // Count is read before the name is added, so the first sampler gets slot 2 and the
            // next slot 3.
            SetSlot(name, FirstMaterialSlot + textures.Count);
            textures.Add(name);
        }
    }

    /// <summary>The text of an embedded shader file, or null.</summary>
    public static string? Source(string file)
    {
        using var stream = typeof(GlProgram).Assembly.GetManifestResourceStream(file);
        return stream is null ? null : new StreamReader(stream).ReadToEnd();
    }

    public void Use(Vector4 pixelsToViewport)
    {
        Rlgl.EnableShader(id);
        Set(view, pixelsToViewport);
    }

    public void SetMaterial(Material material, GlTextures store)
    {
        foreach (var (name, location) in values)
            Set(location, material.GetVector(name));
        for (var i = 0; i < textures.Count; i++)
        {
            if (material.GetTexture(textures[i]) is { } texture)
                store.Bind(texture, FirstMaterialSlot + i);
        }
    }

    public void SetClip(in Clip clip, GlTextures store)
    {
        // Kind 0 covers plain and rounded rectangles, which differ only in the radius, and also a
        // picture clip that has no picture.
        var kind = clip.Kind switch
        {
            ClipKind.Circle => 1,
            ClipKind.Picture when clip.Picture is not null => 2,
            _ => 0,
        };
        // Centre and half the size: an area from (0, 0) to (100, 40) becomes (50, 20, 50, 20).
        Set(clipArea, new(clip.Area.Center, clip.Area.Width / 2, clip.Area.Height / 2));
        Set(clipShape, new(kind, clip.Kind == ClipKind.Rounded ? clip.Radius : 0, clip.Softness, clip.Invert ? 1 : 0));
        if (clip.Picture is not { } picture)
            return;
        Set(clipUv, new(picture.Uv.Min, picture.Uv.Width, picture.Uv.Height));
        store.Bind(picture.Texture, ClipSlot);
    }

    static void Set(int location, Vector4 value) =>
        Rlgl.SetUniform(location, &value, (int)ShaderUniformDataType.Vec4, 1);

    /// <summary>
    /// Finds only declarations with single spaces and one name, such as "uniform vec4 tint;". A
    /// uniform of another type gets no value from the material.
    /// </summary>
    [GeneratedRegex(@"uniform (?<type>vec4|sampler2D) (?<name>\w+);")]
    private static partial Regex UniformPattern();

    void SetSlot(string sampler, int slot) =>
        Rlgl.SetUniform(Locate(sampler), &slot, (int)ShaderUniformDataType.Int, 1);

    /// <summary>
    /// GL answers -1 for a uniform that the program doesn't use, and ignores values sent there, so
    /// the variant without clipping needs no special case.
    /// </summary>
    int Locate(string uniform)
    {
        using var name = uniform.ToUtf8Buffer();
        return Rlgl.GetLocationUniform(id, name.AsPointer());
    }
}
