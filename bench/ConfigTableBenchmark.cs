/*
 * Compares the full loading of a config table with the least work that could yield its rows. It
 * builds a table in memory, serialises it once, and decodes the same bytes in two ways: through
 * the helper that the game uses, and as a bare list through a separate type model.
 */
using Orv;
using Orv.Config;
using ProtoBuf.Meta;

namespace FleetClient.Bench;

/// <summary>Loads a large config table and builds its keys. Baseline: only deserialise the list of rows.</summary>
public sealed class ConfigTableBenchmark : IBenchmark
{
    private const int Rows = 50_000;

    public void Run(ResultTable table)
    {
        var deviceTable = new DeviceCategory();
        // Both id columns count up without duplicates, so each row gets keys of its own.
        for (var i = 1; i <= Rows; i++)
        {
            deviceTable.list.Add(new Device
            {
                Id = i,
                deviceId = 1000 + i,
                name = $"脉冲激光炮 {i}",
                iconRN = "device_laser",
                desc = "A weapon that burns through armour.",
                blockSizeId = [1, 2],
                deviceType = 1,
                mainType = 1,
                coolDown = 4000,
                dropPlanId = [i, i + 1, i + 2],
                skillRenderId = i,
            });
        }

        var tableBytes = ProtobufHelper.ToBytes(deviceTable);
        // The model learns the row's columns from the table itself, with the default rules off, so
        // both sides decode the same fields.
        var typeModel = RuntimeTypeModel.Create();
        var rowType = typeModel.Add(typeof(Device), applyDefaultBehaviour: false);
        foreach (var column in ((IConfigTable)deviceTable).Columns)
        {
            rowType.Add(column.Tag, column.Name);
        }

        // Protobuf-net reads a bare list as repeated field 1, so these bytes fit as long as the
        // table writes its rows under that number.
        table.MeasureRatio(
            "a table of 50,000 rows, decoded and keyed / its bare list decoded",
            1.5,
            () => ProtobufHelper.FromBytes(typeof(DeviceCategory), tableBytes, 0, tableBytes.Length),
            () => typeModel.Deserialize(typeof(List<Device>), (ReadOnlyMemory<byte>)tableBytes));
    }
}
