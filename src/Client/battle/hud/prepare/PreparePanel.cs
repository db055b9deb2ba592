using CustomUI;
using FleetEngine;

namespace FleetClient;

/// <summary>What there is to do before a fight: draw ships up, and begin.</summary>
public sealed class PreparePanel
{
    private readonly SceneObject? root;
    private readonly ButtonCus? btnBegin;

    public PreparePanel(UIReference? uiRef)
    {
        root = uiRef?.Owner;
        btnBegin = uiRef.Need<ButtonCus>("BtnBegin");
        btnBegin?.Caption = LanguageManager.Instance.GetText(TextIdDefine.Id_PreparePanel_Text_1);
        btnBegin?.Clicked += ProcessorManager.Instance.PreparedEnd;
        ShowOrHide(false);
    }

    private static bool IsPreparing => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare);

    public void OnBattleStateChange() => ShowOrHide(IsPreparing);

    public void PlayReverseBattleBeginBtnUITweenPosition()
    {
    }

    public void ShowOrHide(bool isShow) => root?.Active = isShow;

    public void Update()
    {
        if (IsPreparing && BattleTimeManager.Instance.GetPrepareRemainTimeInt() <= 0)
        {
            ProcessorManager.Instance.PreparedEnd();
        }
    }

    public void Destroy() => btnBegin?.Clicked -= ProcessorManager.Instance.PreparedEnd;
}
