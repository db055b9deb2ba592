/*
 * Holds a track's actions in a list that starts empty.
 */
namespace Orv;

public sealed class XPlayTrackData : XPlayDirectableData
{
    public List<XPlayActionData> ActionDatas = [];
}
