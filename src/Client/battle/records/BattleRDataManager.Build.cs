/*
 * Turns the stored fight message into the battle's data, once per battle. Init guards the entry
 * and hands over to Build, which finds the battle's table row, works out sides and start
 * positions, creates the data object and then fills it with ships and elements. The fields set for
 * the sides and start positions are shared with the code that places ships, so the order of these
 * steps matters. Ships and elements without a usable entity id are logged and left out.
 */
using Orv;
using Orv.Config;
using PB;

namespace FleetClient;

// Creates the battle data from the server's message.
public sealed partial class BattleRDataManager
{
    /// <summary>
    /// Creates the data for the stored message. Returns false and changes nothing if data already exists, the message is for
    /// another room, or its battle id is unknown.
    /// </summary>
    public bool Init(long roomId)
    {
        if (m_isInit || m_s2cFightEnter is not { } message || message.roomId != roomId)
        {
            return false;
        }

        try
        {
            m_isInit = Build(message);
        }
        catch (ScriptException error)
        {
            Logger.LogErrorUnlimited($"Battle R Data : battleId({message.battleId}) : {error.Message}");
            // Build stores the object before filling it, so a script error midway would otherwise
            // leave half-filled data visible while m_isInit is still false.
            m_battleRData = null;
        }

        return m_isInit;
    }

    private bool Build(S2CFightEnter message)
    {
        if (BattleStorage.Instance.GetDataByBattleId(message.battleId) is not { } battleRow)
        {
            Logger.LogErrorUnlimited($"Battle R Data : can not find data : battleId({message.battleId})");
            return false;
        }

        ConfigComponent.Instance?.LoadConfig(typeof(BattleElementCategory));
        Logger.LogWarnUnlimited(
            $"battleId({message.battleId}) : fightType({message.fightType}) : nettingMode({message.nettingMode}) : "
            + $"shipCount({message.ship.Count})");
        // Must come first: the start positions are chosen by the camp ids set here, and AddShips
        // needs both to sort and place ships.
        InitSides(message);
        InitStartPositions(battleRow);
        var battle = m_battleRData = new BattleRData(battleRow, message);
        AddShips(battle, message);
        AddElements(battle, message);
        battle.m_osEmbattleData = new EmbattleData(m_ownSideInitPos, m_ownSideInitDir);
        battle.m_enemyEmbattleData = new EmbattleData(m_enemyInitPos, m_enemyInitDir);
        battle.m_canDragSPMove = CSharpCallLuaPort.Instance.IsOpenAction();
        battle.m_deviceShow = message.fightType == FightType.DeviceShow ? FindDeviceShow(message.deviceId) : null;
        return true;
    }

    /// <summary>Checks the entity id, without which other parts of the battle couldn't find the object.</summary>
    private static bool HasId(FightObject? fightObject, string objectType)
    {
        var hasId = fightObject is { entityId: >= 1 };
        if (!hasId)
        {
            Logger.LogErrorUnlimited($"Battle R Data : {objectType} without entityId : defineId({fightObject?.defineId})");
        }

        return hasId;
    }

    private static void AddElements(BattleRData battle, S2CFightEnter message)
    {
        foreach (var element in message.element.Where(static element => HasId(element.@base, "element")))
        {
            var elementData = new ElementRData(element);
            if (BattleElementCategory.Instance?.Get(elementData.m_defineId) is null)
            {
                Logger.LogErrorUnlimited(
                    $"Battle R Data : can not find data : entityId({elementData.m_entityId}) : "
                        + $"elementId({elementData.m_defineId})");
            }
            else if (battle.m_elementRDataDic.TryAdd(elementData.m_entityId, elementData))
            {
                // Reached only if the id was new, so the list and the dictionary hold the same
                // elements; of two with id 7, the first in the message wins.
                battle.m_elementRDatas.Add(elementData);
            }
        }

        // List.Sort is not stable, so elements with equal times may end up in any order.
        battle.m_elementRDatas.Sort(static (first, second) => first.m_generateTime.CompareTo(second.m_generateTime));
    }

    private static DeviceShow? FindDeviceShow(int deviceId)
    {
        ConfigComponent.Instance?.LoadConfig(typeof(DeviceCategory));
        ConfigComponent.Instance?.LoadConfig(typeof(DeviceShowCategory));
        // Goes from the device to its deviceShowId and then to the settings, hence both tables are
        // loaded above; an unknown device looks up id 0.
        return DeviceShowCategory.Instance?.Get(DeviceCategory.Instance?.Get(deviceId)?.deviceShowId ?? 0);
    }
}
