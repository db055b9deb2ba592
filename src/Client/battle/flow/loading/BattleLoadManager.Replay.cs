using Orv;
using PB;

namespace FleetClient;

// Downloads, validates and plays replays.
public sealed partial class BattleLoadManager
{
    /// <summary>Battle id for recordings that contain none.</summary>
    private const int DefaultReplayBattleId = 51001;

    /// <summary>Downloads a replay and plays it.</summary>
    public void PlayFightLog(string url) =>
        HttpRequestManager.Instance.AsyncGetAndSaveByFightLog(url, ReadReplayFile);

    /// <summary>Plays a replay. Does nothing if the data isn't marked as a replay or its battle is unknown.</summary>
    public void EnterReplay(LogData logData)
    {
        if (logData.enterData is not { } message)
        {
            return;
        }

        EndBattleOnly();
        var battleData = BattleRDataManager.Instance;
        battleData.SetS2CFightEnter(message);
        battleData.m_replayData = logData;
        if (battleData.IsLOGMode)
        {
            LoadBattle(message.roomId);
        }

        if (!BattleManager.Instance.IsEnterBattle)
        {
            battleData.SetS2CFightEnter(null);
            battleData.m_replayData = null;
        }
    }

    /// <summary>Plays a downloaded file. Deletes an invalid one, so that the next attempt downloads it again.</summary>
    private void ReadReplayFile(HttpRequestDefine.HttpRequestResultTypeEnum result, string path)
    {
        try
        {
            if (result == HttpRequestDefine.HttpRequestResultTypeEnum.Success
                && Read(path) is { enterData: { } message } logData)
            {
                message.battleId = message.battleId == 0 ? DefaultReplayBattleId : message.battleId;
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

        if (ZipHelper.UnzipBytes(File.ReadAllBytes(path), RecordLimits.MaxBytes) is not { } bytes)
        {
            return null;
        }

        var logData = ProtobufNetUtil.Deserialize<LogData>(bytes);
        RecordLimits.Check(logData);

        // Validate the result now. It is later handled like a message from the game server, where invalid data would end the
        // session.
        ProtobufNetUtil.Decode<S2CFightOver>(logData?.overBytes);
        return logData;
    }
}
