using System.Runtime.Serialization;
using System.Xml;
using System.Xml.Serialization;
using ProtoBuf;

namespace Orv;

public static class DeepCopyHelper
{
    /// <summary>
    /// Copies any object graph field by field. Returns null if the copy isn't a <typeparamref name="T"/>.
    /// </summary>
    public static T? DeepCopy<T>(object? source)
        where T : class => new ObjectCopier().Copy(source) as T;

    /// <inheritdoc cref="DeepCopy{T}(object?)"/>
    public static T DeepCopyByReflect<T>(T source) => (T)new ObjectCopier().Copy(source)!;

    /// <summary>Copies an object by serialising it in .NET's binary XML format.</summary>
    public static T DeepCopyByBin<T>(T source)
    {
        var serializer = new DataContractSerializer(
            typeof(T), new DataContractSerializerSettings { PreserveObjectReferences = true });
        using var stream = new MemoryStream();
        using (var writer = XmlDictionaryWriter.CreateBinaryWriter(stream, null, null, ownsStream: false))
        {
            serializer.WriteObject(writer, source);
        }

        stream.Position = 0;
        using var reader = XmlDictionaryReader.CreateBinaryReader(stream, XmlDictionaryReaderQuotas.Max);
        return (T)serializer.ReadObject(reader)!;
    }

    /// <summary>Copies a message or table row by serialising it with Protocol Buffers.</summary>
    public static T DeepCopyByLib<T>(T source) => Serializer.DeepClone(source);

    /// <summary>Copies the public members by serialising them as XML.</summary>
    public static T DeepCopyByXml<T>(T source)
    {
        var serializer = new XmlSerializer(typeof(T));
        using var stream = new MemoryStream();
        serializer.Serialize(stream, source);
        stream.Position = 0;
#pragma warning disable CA5369 // The XML is our own.
        return (T)serializer.Deserialize(stream)!;
#pragma warning restore CA5369
    }
}
