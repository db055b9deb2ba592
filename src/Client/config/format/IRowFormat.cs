namespace Orv;

/// <summary>Reads and writes table rows whose class is known only at run time.</summary>
internal interface IRowFormat
{
    IConfig Read(ReadOnlySpan<byte> bytes);

    void Write(WireWriter writer, IConfig row);

    static IRowFormat GetFormat(Type rowType) =>
        (IRowFormat)typeof(RowFormat<>).MakeGenericType(rowType).GetField("Instance")!.GetValue(null)!;
}
