using System.Reflection;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>
/// Where there is no graphics card, Mesa's llvmpipe draws. It fills upright rectangles about twice as fast if their texture is
/// stored with blue first, a format that MonoGame does not offer for OpenGL.
/// </summary>
static unsafe class SoftwareDrawing
{
    // OpenGL's numbers.
    const int RendererName = 0x1F01,
        Flat = 0x0DE1,
        BoundTexture = 0x8069,
        Rgba = 0x1908,
        Bgra = 0x80E1,
        UnsignedByte = 0x1401;

    const BindingFlags Hidden = BindingFlags.NonPublic | BindingFlags.Instance;

    static readonly FieldInfo? handle = typeof(Microsoft.Xna.Framework.Graphics.Texture).GetField("glTexture", Hidden);

    static readonly PropertyInfo? texelWidth = typeof(Texture2D).GetProperty("TexelWidth", Hidden),
        texelHeight = typeof(Texture2D).GetProperty("TexelHeight", Hidden);
    static readonly FieldInfo? widthField = typeof(Texture2D).GetField("width", Hidden),
        heightField = typeof(Texture2D).GetField("height", Hidden);

    static readonly FieldInfo? format = typeof(Microsoft.Xna.Framework.Graphics.Texture).GetField("glFormat", Hidden);

    /// <summary>Whether pixels are handed over with blue first. Ask once the window is there.</summary>
    public static bool StoresBlueFirst =>
        storesBlueFirst ??=
            new MemberInfo?[] { handle, format, widthField, heightField, texelWidth, texelHeight }.All(static member => member is not null)
            && Marshal.PtrToStringUTF8(((delegate* unmanaged<int, nint>)Sdl.GraphicsFunction("glGetString"))(RendererName)) is { } name
            && name.StartsWith("llvmpipe", StringComparison.Ordinal);
    static bool? storesBlueFirst;

    /// <summary>An empty texture. It begins as one pixel where it is stored anew, since making a large one twice takes milliseconds.</summary>
    public static Texture2D NewTexture(GraphicsDevice device, int width, int height)
    {
        if (!StoresBlueFirst)
            return new Texture2D(device, width, height);
        var texture = new Texture2D(device, 1, 1);
        widthField!.SetValue(texture, width);
        heightField!.SetValue(texture, height);
        texelWidth!.SetValue(texture, 1f / width);
        texelHeight!.SetValue(texture, 1f / height);
        format!.SetValue(texture, Enum.ToObject(format.FieldType, Bgra));
        return Suit(texture);
    }

    /// <summary>Changes how a new, still empty texture is stored. It is drawn the same.</summary>
    public static Texture2D Suit(Texture2D texture)
    {
        if (!StoresBlueFirst || handle!.GetValue(texture) is not int id)
            return texture;
        var get = (delegate* unmanaged<int, int*, void>)Sdl.GraphicsFunction("glGetIntegerv");
        var bind = (delegate* unmanaged<int, int, void>)Sdl.GraphicsFunction("glBindTexture");
        var define = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)Sdl.GraphicsFunction("glTexImage2D");
        int before;
        get(BoundTexture, &before);
        bind(Flat, id);
        define(Flat, 0, Rgba, texture.Width, texture.Height, 0, Bgra, UnsignedByte, null);
        bind(Flat, before);
        return texture;
    }
}
