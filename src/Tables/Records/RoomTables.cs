namespace Zuno.Tables;

/// <summary>A room and the groups of areas and decorations in it.</summary>
public sealed class DBRoomData
{
    public string roomid;
    public string areagroup;
    public string decogroup;
    public int charcount;
    public string roomname;
    public string roompackage;
}

/// <summary>A place in a room, for a decoration or a friend.</summary>
public sealed class DBRoomAreaData
{
    public string areagroup;
    public string areaid;
    public string areatype;
    public string chartype;
    public int area_x;
    public int area_y;
    public int btn_x;
    public int btn_y;
    public int char_speech;
}

/// <summary>A decoration and its price. <c>isNew</c> is kept by the room's shop.</summary>
public sealed class DBRoomDecoData
{
    public string decogroup;
    public string roomid;
    public string areaid;
    public string decocode;
    public string decocode_tw;
    public string costtype1;
    public string costcode1;
    public int costcount1;
    public string costtype2;
    public string costcode2;
    public int costcount2;
    public string eventtype;
    public string eventcode;
    public bool isNew;
}

/// <summary>A set of decorations sold together.</summary>
public sealed class DBRoomPackageData
{
    public string pg_code;
    public string roomid;
    public int item_count;
    public string stringkeybtn;
    public string stringkeydesc;
    public string stringkeytitle;
    public int discountpoint;
    public string icon_img;
    public string icon_img_tw;
    public string pricetype;
    public string price;
    public string billing_code_ios;
    public string billing_code_android;
    public string product1, product2, product3, product4, product5;
    public string product6, product7, product8, product9, product10;
    public string product11, product12;

    /// <summary>The codes of its decorations.</summary>
    public IEnumerable<string> Products() => new[]
    {
        product1, product2, product3, product4, product5, product6, product7, product8, product9, product10, product11, product12,
    }.Where(static product => !string.IsNullOrEmpty(product));
}
