/*
 * Pairs a function that writes a value with one that reads it back, so that synced fields and
 * remote calls can carry typed values without knowing their encoding. The sending side runs Write
 * into the packet being built and the receiving side runs Read at the same position. These pairs
 * add no type tag or separator, so both ends must use the same encoding in the same order. Larger
 * encodings are built by passing smaller ones to the combining methods. On the server, a reader
 * that throws EndOfStreamException or InvalidDataException during a command costs the client its
 * connection.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace MonsterFive.Engine;

/// <summary>The encoding of a type on the battle connection.</summary>
public sealed record Wire<T>(Action<PacketWriter, T> Write, Func<PacketReader, T> Read);

/// <summary>The plain encodings. Records bring one of their own.</summary>
public static class Wire
{
    /// <summary>
    /// Not interchangeable with Int: a field or call that changes from one to the other must change
    /// on both ends together.
    /// </summary>
    public static readonly Wire<int> Packed = new((writer, value) => writer.WritePacked(value), reader => reader.ReadPackedInt());

    public static readonly Wire<int> Int = new((writer, value) => writer.WriteInt(value), reader => reader.ReadInt());

    public static readonly Wire<float> Float = new((writer, value) => writer.WriteFloat(value), reader => reader.ReadFloat());

    public static readonly Wire<bool> Bool = new((writer, value) => writer.WriteBool(value), reader => reader.ReadBool());

    public static readonly Wire<string> Text = new((writer, value) => writer.WriteString(value), reader => reader.ReadString());

    public static readonly Wire<byte[]> Bytes = new((writer, value) => writer.WriteBytes(value), reader => reader.ReadBytes());

    public static readonly Wire<Vector3> Vector = new((writer, value) => writer.WriteVector3(value), reader => reader.ReadVector3());

    /// <summary>An enumeration as a 32-bit integer.</summary>
    public static Wire<T> Enum<T>() where T : struct, Enum => new(
        (writer, value) => writer.WriteInt(Unsafe.BitCast<T, int>(value)),
        reader => Unsafe.BitCast<int, T>(reader.ReadInt()));

    /// <summary>A networked object by its id, for calls to clients. Null where the client does not know it.</summary>
    public static Wire<T?> Object<T>() where T : NetworkComponent => new(
        (writer, value) => writer.WritePacked(value?.NetId ?? 0),
        reader => NetClient.Find(reader.ReadPackedUInt()) as T);

    /// <summary>
    /// The value writes its own fields, so a null reference throws here.
    /// </summary>
    public static Wire<T> Record<T>() where T : IPacketRecord, new() => new(
        (writer, value) => value.ExchangeFields(writer),
        reader => reader.Read<T>());

    /// <summary>A value inside a byte array of its own.</summary>
    public static Wire<T> InBytes<T>(Wire<T> content) => new(
        (writer, value) =>
        {
            // The outer writer is in the middle of a message, so the content needs a buffer of its
            // own. On reading, the content sees only its own array: bytes it leaves unread are
            // dropped, and the outer reader still stands at the next value.
            var inner = new PacketWriter();
            content.Write(inner, value);
            writer.WriteBytes(inner.Written);
        },
        reader => content.Read(new PacketReader(reader.ReadBytes())));

    /// <summary>For calls without arguments.</summary>
    public static readonly Wire<ValueTuple> Nothing = new((_, _) => { }, _ => default);

    /// <summary>Several values, one after the other.</summary>
    public static Wire<(T1, T2)> Of<T1, T2>(Wire<T1> first, Wire<T2> second) => new(
        (writer, value) =>
        {
            // C# evaluates tuple elements from left to right, so the reader below takes the values
            // in this order. With Of(Int, Bool), (7, true) goes out as the integer, then the flag.
            first.Write(writer, value.Item1);
            second.Write(writer, value.Item2);
        },
        reader => (first.Read(reader), second.Read(reader)));

    /// <inheritdoc cref="Of{T1, T2}"/>
    public static Wire<(T1, T2, T3)> Of<T1, T2, T3>(Wire<T1> first, Wire<T2> second, Wire<T3> third) => new(
        (writer, value) =>
        {
            // The values lie flat, so this gives the same bytes as Of(first, Of(second, third)).
            first.Write(writer, value.Item1);
            second.Write(writer, value.Item2);
            third.Write(writer, value.Item3);
        },
        reader => (first.Read(reader), second.Read(reader), third.Read(reader)));

    /// <inheritdoc cref="Of{T1, T2}"/>
    public static Wire<(T1, T2, T3, T4)> Of<T1, T2, T3, T4>(Wire<T1> first, Wire<T2> second, Wire<T3> third, Wire<T4> fourth) => new(
        (writer, value) =>
        {
            // For more than four values, pass the result of another Of as one of the arguments.
            first.Write(writer, value.Item1);
            second.Write(writer, value.Item2);
            third.Write(writer, value.Item3);
            fourth.Write(writer, value.Item4);
        },
        reader => (first.Read(reader), second.Read(reader), third.Read(reader), fourth.Read(reader)));
}
