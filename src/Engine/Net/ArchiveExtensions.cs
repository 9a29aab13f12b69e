/*
 * Builds further field encodings from IArchive's basic calls: each method passes on a reference,
 * which a writer takes the value from and a reader assigns to, so one call serves both directions.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace MonsterFive.Engine;

/// <summary>Encodings that are composed of the basic ones.</summary>
public static class ArchiveExtensions
{
    public static void Vector(this IArchive archive, ref Vector3 value)
    {
        archive.Float(ref value.X);
        archive.Float(ref value.Y);
        archive.Float(ref value.Z);
    }

    /// <summary>
    /// Reinterprets the same four bytes in place, so values above int.MaxValue keep their bits.
    /// </summary>
    public static void UInt(this IArchive archive, ref uint value) => archive.Int(ref Unsafe.As<uint, int>(ref value));

    public static void Short(this IArchive archive, ref short value) => archive.UShort(ref Unsafe.As<short, ushort>(ref value));

    /// <summary>An enumeration in the size of its type.</summary>
    public static void Enum<T>(this IArchive archive, ref T value) where T : struct, Enum
    {
        // The width on the wire follows the enum's underlying type, so changing that type changes
        // the format.
        switch (Unsafe.SizeOf<T>())
        {
            case sizeof(byte):
                archive.Byte(ref Unsafe.As<T, byte>(ref value));
                break;
            case sizeof(ushort):
                archive.UShort(ref Unsafe.As<T, ushort>(ref value));
                break;
            default:
                archive.Int(ref Unsafe.As<T, int>(ref value));
                break;
        }
    }

    /// <summary>Any value as a text in JSON.</summary>
    public static void Json<T>(this IArchive archive, ref T value) where T : new()
    {
        // Only a writer serialises here. For a reader, JSON that yields null becomes a new T.
        var text = archive.IsReading ? "" : Engine.Json.Write(value);
        archive.Text(ref text);
        if (archive.IsReading)
            value = Engine.Json.Read<T>(text) ?? new();
    }
}
