using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The plain message of the system popup: a text over one or two buttons, or over a price.</summary>
public sealed class SystemMessagePanel : Component
{
    public Button btn_SystemClose;
    public Button btn_SystemConfirm;
    public Button btn_SystemCancel;
    public Button btn_SystemOK;
    public Button btn_SystemCost;
    public ZNLabel txt_SystemDesc;
    public ZNLabel txt_OK;
    public ZNLabel txt_Cancel;
    public ZNLabel txt_Confirm;
    public ZNLabel txt_Cost;
    public SpriteView img_Cost;
    public PeekingFriend friend;
    public SceneObject obj_Reward;
    public SpriteView img_Reward, img_RewardCharacter;
    public PictureAndText obj_OKPrice;

    public void SetStyle(SYSTEMPOPUP_TYPE type)
    {
        var question = type is SYSTEMPOPUP_TYPE.SYSTEM_CONFIRM_CANCEL or SYSTEMPOPUP_TYPE.SERVER_MAINTAINANCE;
        var price = type == SYSTEMPOPUP_TYPE.SYSTEM_COST;
        btn_SystemConfirm.Object.Active = btn_SystemCancel.Object.Active = question;
        btn_SystemCost.Object.Active = price;
        btn_SystemClose.Object.Active = price || type == SYSTEMPOPUP_TYPE.SYSTEM_OK_CLOSE;
        btn_SystemOK.Object.Active = !question && !price;
        btn_SystemOK.LeadsOn = type == SYSTEMPOPUP_TYPE.SYSTEM_OK;
        friend.Object.Active = true;
        friend.Come("any");
        obj_Reward.Active = obj_OKPrice.Object.Active = false;
        txt_OK.Object.Active = true;
        if (type == SYSTEMPOPUP_TYPE.SERVER_MAINTAINANCE)
        {
            txt_SystemDesc.SetLiteral(StringHelper.GetStringMaintainance().Trim());
            txt_Confirm.SetLiteral(StringHelper.GetStringMaintainanceClose().Trim());
            txt_Cancel.SetLiteral(StringHelper.GetStringMaintainanceGoNotice().Trim());
        }
        else if (question)
        {
            NameButtons("COM_OK", "COM_NO");
        }
    }

    public void SetText(string key, object?[] arguments)
    {
        txt_OK.SetKey("COM_OK");
        txt_SystemDesc.SetKey(key, arguments);
    }

    /// <summary>What the two answers to a question are called.</summary>
    public void NameButtons(string confirm, string cancel)
    {
        txt_Confirm.SetKey(confirm);
        txt_Cancel.SetKey(cancel);
    }

    /// <summary>A reward stands where a friend looks over the window otherwise.</summary>
    public void ShowPicture(EventReward reward)
    {
        friend.Object.Active = false;
        obj_Reward.Active = true;
        RewardPicture.Show(reward, img_Reward, img_RewardCharacter);
    }

    /// <summary>Asks whether the player wants to buy this, with the price on the button.</summary>
    public void ShowPurchase(EventReward thing, string name, PriceTag price)
    {
        ShowPicture(thing);
        txt_SystemDesc.SetLiteral($"{name}\n{MasterData.instance.getString("POP_PURCHASE_STR_01")}");
        txt_OK.SetLiteral(price.Amount);
        if (price.Currency == "")
            return;
        txt_OK.Object.Active = false;
        obj_OKPrice.Object.Active = true;
        obj_OKPrice.ShowPrice(price);
    }

    public void SetLiteral(string text)
    {
        txt_OK.SetLiteral("OK");
        txt_SystemDesc.SetLiteral(text);
    }

    public void SetCost(string costType, int cost)
    {
        GOHelper.SetButtonIcon(img_Cost, null, default, costType, "", enable: true);
        txt_Cost.SetLiteral(cost.ToString());
    }
}
