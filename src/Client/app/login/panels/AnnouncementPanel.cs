/*
 * Fills the panel while it is constructed: the body comes from the settings table, the title from
 * the language texts, and a missing setting gives an empty body.
 */
using Orv.Config;

namespace FleetClient;

/// <summary>Shows the announcement text from the settings table.</summary>
[NativePanel(PanelIdEnum.Announcement)]
public sealed class AnnouncementPanel : BasePanelSingleton<AnnouncementPanel>
{
    public AnnouncementPanel(PanelContainer container)
        : base(container)
    {
        Find<TextCus>("txtTips")?.Text =
            GameSettingCategory.Instance?.Get(GameSettingDefine.BILLBOARD_TEXT_ID)?.settingValue ?? "";
        Find<TextCus>("txtTitle")?.Text = LanguageManager.Instance.GetText(TextIdDefine.Id_AnnouncementPanel_Text_0);
        // Runs after the texts are set, so that the layout is computed from them.
        Find<ContentSizeFitterCus>("Content")?.RebuildLayoutImmediate();
        OnClick("btnClose", () => Exit());
    }
}
