/*
 * Lists the notices that NoticeCtrl holds for the chosen tab and shows the text and image of the
 * selected one. Switching on a tab runs InitScroll, which returns the old entries to the pool,
 * builds one entry per notice and selects the first. A click on an entry calls SelectItem with its
 * index, so an index is valid only until the list is rebuilt. The scene objects circulate between
 * noticeItems and itemPool, while the image asset is held until another replaces it or the panel
 * is destroyed.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Notice board: a list of titles and the selected notice with its image. Has one tab for game news and one for
/// activities.
/// </summary>
[NativePanel(PanelIdEnum.NoticePanel, typeof(NoticeCtrl))]
public sealed class NoticePanel : BasePanelSingleton<NoticePanel>
{
    private const string PicturePath = "Assets/Res/Texture/UI/NoticePanel/{0}.png";

    private readonly TextCus? txtConent;
    private readonly TextCus? txtToolTip;
    private readonly TextCus? txtNoNotice;
    private readonly ScrollRectCus? contentRoot;
    private readonly ScrollRectCus? scrollRect;
    private readonly UiRect? itemTemplate;
    private readonly UiRect? itemContentRoot;
    private readonly UiRect? itemRoot;
    private readonly RawImageCus? imgBg;
    private readonly List<NoticeItem> noticeItems = [];
    private readonly Queue<SceneObject> itemPool = [];
    /// <summary>
    /// Asset of the image on display. The panel holds it as long as the image is shown, and
    /// releases it itself.
    /// </summary>
    private vorpack.Asset? pictureAsset;

    public NoticePanel(PanelContainer container)
        : base(container)
    {
        txtConent = Find<TextCus>("ContentText");
        txtToolTip = Find<TextCus>("ToolTipText");
        txtNoNotice = Find<TextCus>("NoNotice");
        contentRoot = Find<ScrollRectCus>("SVRoot");
        scrollRect = Find<ScrollRectCus>("sv");
        itemTemplate = Find<UiRect>("tempItem");
        itemContentRoot = Find<UiRect>("Content");
        itemRoot = Find<UiRect>("ItemRoot");
        imgBg = Find<RawImageCus>("ImgTitle");
        OnSwitchedOn(Find<ToggleCus>("BtnType1"), () => InitScroll("game"));
        OnSwitchedOn(Find<ToggleCus>("BtnType2"), () => InitScroll("activity"));
        OnClick("btnClose", () => Exit());
    }

    /// <summary>Shows a notice. If it has no image, the previous one stays visible.</summary>
    public void SelectItem(int index)
    {
        for (var i = 0; i < noticeItems.Count; i++)
        {
            noticeItems[i].SetSelected(i == index);
        }

        // The list is empty when no entry could be created, for example without a template,
        // although InitScroll still selects index 0.
        if (index < noticeItems.Count)
        {
            var notice = noticeItems[index].Notice;
            txtConent?.text = notice.content ?? "";
            txtToolTip?.text = notice.title2 ?? "";
            // Momentum left from scrolling the previous notice would otherwise move the new text
            // away from the position set next.
            contentRoot?.StopMovement();
            contentRoot?.VerticalPosition = 1f;
            ShowPicture(notice.backgroundPicture ?? "");
        }
    }

    protected override void OnInit()
    {
        // The template only serves as a source for copies, which GetItem activates one by one.
        itemTemplate?.Owner.Active = false;
        InitScroll("game");
    }

    protected override void OnDestroy()
    {
        Clear();
        pictureAsset?.Release();
    }

    private void InitScroll(string type)
    {
        Clear();
        var notices = NoticeCtrl.Instance?.GetNoticeInfos(type);
        contentRoot?.Owner.Active = notices is not null;
        scrollRect?.Owner.Active = notices is not null;
        txtNoNotice?.Owner.Active = notices is null;
        foreach (var notice in notices ?? [])
        {
            if (GetItem() is { } item)
            {
                // The count before adding is the new entry's position: the third entry gets 2.
                // Each round has its own variable, so every click handler keeps its own index.
                var index = noticeItems.Count;
                noticeItems.Add(new NoticeItem(item, notice, () => SelectItem(index)));
            }
        }

        if (notices is not null)
        {
            SelectItem(0);
        }
    }

    private SceneObject? GetItem()
    {
        if (itemTemplate is null || itemContentRoot is null)
        {
            return null;
        }

        // A pooled object is preferred to a new copy, so switching tabs creates objects only when
        // a list is longer than those before it.
        var item = itemPool.Count > 0 ? itemPool.Dequeue() : SceneObject.Instantiate(itemTemplate.Owner);
        item.Transform.SetParentAndReset(itemContentRoot.Transform);
        item.Active = true;
        return item;
    }

    private void Clear()
    {
        foreach (var item in noticeItems)
        {
            // Detaches the click handler first, since the object goes into the pool and gets a new
            // handler with its next notice.
            item.Destroy();
            item.SceneObject.Active = false;
            item.SceneObject.Transform.SetParent(itemRoot?.Transform, keepWorld: false);
            itemPool.Enqueue(item.SceneObject);
        }

        noticeItems.Clear();
    }

    /// <summary>
    /// Shows an image from the notice board's folder. Rejects names with path separators, because they come from the
    /// server.
    /// </summary>
    private void ShowPicture(string name)
    {
        if (name.Length == 0 || name.AsSpan().IndexOfAny("/\\:") >= 0 || imgBg is null)
        {
            return;
        }

        var newAsset = ResManager.Instance.LoadAsset(string.Format(PicturePath, name), typeof(Texture));
        if (newAsset?.asset is Texture texture)
        {
            (imgBg.Picture, imgBg.Enabled) = (texture, true);
            // The old asset is released only after the new texture is in place. If loading fails,
            // the old image and its asset both stay.
            pictureAsset?.Release();
            pictureAsset = newAsset;
        }
    }
}
