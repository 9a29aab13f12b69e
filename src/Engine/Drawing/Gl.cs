using System.Runtime.InteropServices;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>The few OpenGL calls that Raylib does not expose. All are part of its oldest version.</summary>
internal static unsafe class Gl
{
    private const int Texture2D = 0x0DE1;
    private const int Rgba = 0x1908;
    private const int UnsignedByte = 0x1401;
    private const int MaximumLevel = 0x813D;
    private const int RendererName = 0x1F01;
    private const int VersionName = 0x1F02;

    private static readonly nint Library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1");

    private static readonly delegate* unmanaged<int, int, int, void> TexParameteri =
        (delegate* unmanaged<int, int, int, void>)NativeLibrary.GetExport(Library, "glTexParameteri");

    private static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> TexSubImage2D =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)NativeLibrary.GetExport(Library, "glTexSubImage2D");

    private static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void> CopyTexSubImage2D =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void>)NativeLibrary.GetExport(Library, "glCopyTexSubImage2D");

    private static readonly delegate* unmanaged<int, nint> GetString =
        (delegate* unmanaged<int, nint>)NativeLibrary.GetExport(Library, "glGetString");

    private static readonly delegate* unmanaged<void> FlushCommands =
        (delegate* unmanaged<void>)NativeLibrary.GetExport(Library, "glFlush");

    /// <summary>The driver's own name and version.</summary>
    public static string Version =>
        $"{Marshal.PtrToStringUTF8(GetString(RendererName))}, {Marshal.PtrToStringUTF8(GetString(VersionName))}";

    /// <summary>Submits what was drawn to the driver. Presenting a window does the same.</summary>
    public static void Flush() => FlushCommands();

    /// <summary>Sets how many mipmaps a texture has; without this it would count as incomplete.</summary>
    public static void SetMipmapCount(uint texture, int count)
    {
        Rlgl.EnableTexture(texture);
        TexParameteri(Texture2D, MaximumLevel, count - 1);
        Rlgl.DisableTexture();
    }

    /// <summary>Writes pixels into one mipmap level.</summary>
    public static void Write(uint texture, int level, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        Rlgl.EnableTexture(texture);
        fixed (byte* data = pixels)
            TexSubImage2D(Texture2D, level, x, y, width, height, Rgba, UnsignedByte, data);
        Rlgl.DisableTexture();
    }

    /// <summary>Copies what was drawn into the bound target.</summary>
    public static void CopyDrawn(uint texture, int width, int height)
    {
        Rlgl.EnableTexture(texture);
        CopyTexSubImage2D(Texture2D, 0, 0, 0, 0, 0, width, height);
        Rlgl.DisableTexture();
    }
}
