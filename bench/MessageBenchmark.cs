/*
 * Measures decoding of three message types through the game's helper against calling the
 * serialiser directly on the same bytes. The messages are built by reflection, which fills the
 * fields recursively down to a fixed depth, and are then serialised once. The warm-up of the login
 * message is timed before anything else touches the serialiser, since a later call would find its
 * work already done.
 */
using System.Collections;
using System.Diagnostics;
using System.Reflection;
using PB;
using ProtoBuf;

namespace FleetClient.Bench;

/// <summary>Decodes the largest messages. Baseline: the serialiser alone.</summary>
public sealed class MessageBenchmark : IBenchmark
{
    public void Run(ResultTable table)
    {
        var start = Stopwatch.GetTimestamp();
        ProtobufNetUtil.WarmUp(typeof(S2CLogin));
        var elapsed = Stopwatch.GetElapsedTime(start);
        table.Add("warm up S2CLogin", $"{elapsed.TotalMilliseconds:0} ms", "off the main thread");

        MeasureDecoding<S2CLogin>(table);
        MeasureDecoding<S2CFightEnter>(table);
        MeasureDecoding<LogData>(table);
    }

    private static void MeasureDecoding<T>(ResultTable table)
        where T : class
    {
        var bytes = ProtobufNetUtil.Serialize((T)CreateFilledMessage(typeof(T), depth: 5));
        // Gives each type about 2 MB per run: a message of 500,000 bytes is decoded 4 times.
        // Larger ones than 2 MB are still decoded once.
        var repeatCount = Math.Max(1, 2_000_000 / bytes.Length);
        table.MeasureRatio($"decode {typeof(T).Name}, {bytes.Length:N0} bytes", 1.25, // message lengths are validated first
            () => Repeat(repeatCount, () => ProtobufNetUtil.Deserialize<T>(bytes)),
            () => Repeat(repeatCount, () => Serializer.Deserialize<T>(new ReadOnlyMemory<byte>(bytes))));
    }

    private static void Repeat(int count, Action action)
    {
        for (var i = 0; i < count; i++)
        {
            action();
        }
    }

    /// <summary>A message with a value in every member and three elements in every list.</summary>
    private static object CreateFilledMessage(Type type, int depth)
    {
        var message = Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields())
        {
            FillField(message, field, depth);
        }

        return message;
    }

    private static void FillField(object message, FieldInfo field, int depth)
    {
        // No value means that the depth is used up; the field then keeps what the constructor gave
        // it.
        if (CreateValue(MessageCatalogue.GetElementType(field), depth) is not { } value)
        {
            return;
        }

        if (field.GetValue(message) is not IList list)
        {
            field.SetValue(message, value);
            return;
        }

        // The same instance is added three times, but it is written to the bytes three times and
        // so decoded as three objects.
        for (var i = 0; i < 3; i++)
        {
            list.Add(value);
        }
    }

    /// <summary>
    /// Nested messages lower the depth by one, which ends the recursion for types that contain
    /// themselves. The number 1234 must fit the primitive type: it becomes true for a bool, but
    /// would overflow a byte.
    /// </summary>
    private static object? CreateValue(Type type, int depth) =>
        type == typeof(string) ? "舰队 fleet"
        : type == typeof(byte[]) ? new byte[100]
        : type.IsEnum ? Enum.GetValues(type).GetValue(0)
        : type.IsPrimitive ? Convert.ChangeType(1234, type)
        : depth > 0 ? CreateFilledMessage(type, depth - 1)
        : null;
}
