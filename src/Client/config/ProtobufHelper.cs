using FleetEngine;
using ProtoBuf.Meta;

namespace Orv;

/// <summary>
/// Encodes and decodes objects as Protocol Buffers data. Calls <see cref="ProtoObject.EndInit"/> on decoded objects.
/// </summary>
public static class ProtobufHelper
{
    /// <summary>Does nothing: the class needs no initialization.</summary>
    public static void Init()
    {
    }

    /// <summary>
    /// Decodes an object from part of an array. If the data is damaged, logs an error and returns null. An exception in
    /// EndInit is logged too, but the object is returned.
    /// </summary>
    public static object? FromBytes(Type type, byte[] bytes, int index, int count)
    {
        var data = bytes.AsMemory(index, count);
        object? result = null;
        try
        {
            result = Decode(type, data);
            (result as ISupportInitialize)?.EndInit();
        }
        catch (Exception error)
        {
            EngineLog.Error($"protobuf 解析异常，类型：{type.Name}, {error}");
        }

        return result;
    }

    /// <summary>Decodes an object from the rest of a stream. Throws if that fails.</summary>
    public static object FromStream(Type type, MemoryStream stream)
    {
        var data = new byte[stream.Length - stream.Position];
        stream.ReadExactly(data);
        var result = Decode(type, data);
        (result as ISupportInitialize)?.EndInit();
        return result;
    }

    public static byte[] ToBytes(object message)
    {
        using var stream = new MemoryStream();
        ToStream(message, stream);
        return stream.ToArray();
    }

    public static void ToStream(object message, MemoryStream stream)
    {
        var writer = new WireWriter();
        switch (message)
        {
            case IConfigTable table:
                table.WriteTo(writer);
                break;
            case IConfig row:
                IRowFormat.GetFormat(row.GetType()).Write(writer, row);
                break;
            default:
                RuntimeTypeModel.Default.Serialize(stream, message);
                break;
        }

        stream.Write(writer.WrittenBytes);
    }

    private static object Decode(Type type, ReadOnlyMemory<byte> data)
    {
        if (type.IsAssignableTo(typeof(IConfigTable)))
        {
            var table = (IConfigTable)Activator.CreateInstance(type)!;
            table.ReadFrom(data.Span);
            return table;
        }

        return type.IsAssignableTo(typeof(IConfig))
            ? IRowFormat.GetFormat(type).Read(data.Span)
            : RuntimeTypeModel.Default.Deserialize(type, data);
    }
}
