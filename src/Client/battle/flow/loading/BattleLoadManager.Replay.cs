using Orv;
using PB;

namespace FleetClient;

// Recorded battles.
public sealed partial class BattleLoadManager
{
    /// <summary>The battle of recordings that name none.</summary>
    private const int UsualReplay = 51001;

    /// <summary>Fetches a recorded battle and plays it.</summary>
    public void PlayFightLog(string url) =>
        HttpRequestManager.Instance.AsyncGetAndSaveByFightLog(url, ReadReplayFile);

    /// <summary>Plays a recorded battle. Nothing happens with one that would be fought anew, or that nobody knows.</summary>
    public void EnterReplay(LogData logData)
    {
        if (logData.enterData is not { } message)
        {
            return;
        }

        EndBattleOnly();
        var records = BattleRDataManager.Instance;
        records.SetS2CFightEnter(message);
        records.m_replayData = logData;
        if (records.IsLOGMode)
        {
            LoadBattle(message.roomId);
        }

        if (!BattleManager.Instance.IsEnterBattle)
        {
            records.SetS2CFightEnter(null);
            records.m_replayData = null;
        }
    }

    /// <summary>A file that holds no battle is deleted, so that the next try fetches it anew.</summary>
    private void ReadReplayFile(HttpRequestDefine.HttpRequestResultTypeEnum result, string path)
    {
        try
        {
            if (result == HttpRequestDefine.HttpRequestResultTypeEnum.Success
                && Read(path) is { enterData: { } message } logData)
            {
                message.battleId = message.battleId == 0 ? UsualReplay : message.battleId;
                EnterReplay(logData);
                if (BattleManager.Instance.IsEnterBattle)
                {
                    return;
                }
            }
        }
        catch (Exception error)
        {
            Logger.LogErrorUnlimited($"Battle Load Replay : path({path}) : ({error})");
        }

        PersistentFileManager.DeleteFile(path);
        UIManagerCS.Instance.OpenLua(
            (int)PanelIdEnum.Notify, [LanguageManager.Instance.GetText(TextIdDefine.Id_BattleLoadManager_Text_0)]);
    }

    private static LogData? Read(string path)
    {
        if (new FileInfo(path) is not { Exists: true, Length: > 0 })
        {
            return null;
        }

        if (ZipHelper.UnzipBytes(File.ReadAllBytes(path), RecordLimits.Bytes) is not { } bytes)
        {
            return null;
        }

        var logData = ProtobufNetUtil.Deserialize<LogData>(bytes);
        RecordLimits.Check(logData);

        // The result comes as if from the game server at the end, and a damaged answer of that one ends the session.
        ProtobufNetUtil.Decode<S2CFightOver>(logData?.overBytes);
        return logData;
    }
}
