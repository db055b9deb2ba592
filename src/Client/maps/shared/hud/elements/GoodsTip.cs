using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>The one kind of goods that a planet is known for: which, how good, and how much of it is still there.</summary>
internal static class GoodsTip
{
    /// <summary>From this quality on they are worth a long way.</summary>
    public const int RareQuality = 4;

    /// <summary>1 to 5; 0 for a planet that is known for nothing.</summary>
    public static int Quality(DungeonElement? row) => row?.goodsTips is [> 0, var quality, ..] ? quality : 0;

    /// <summary>Pieces that nobody has begun to load.</summary>
    public static int CountLeft(DungeonElement? row, DungeonMapElement? record)
    {
        var count = 0;
        if (row?.goodsTips is [> 0 and var item, _, ..])
        {
            foreach (var piece in record?.resources ?? [])
            {
                count += piece.itemId == item && piece.status == ResourceStatus.UN_UPLOAD ? 1 : 0;
            }
        }

        return count;
    }

    public static string? Icon(DungeonElement row) => CSharpCallLuaPort.Instance.GetIconByDefineId(row.goodsTips![0]);
}
