using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The room opens with the shop of this decoration's area, in which it is chosen.</summary>
sealed record BuyDecoration(DBRoomDecoData Decoration) : Errand;
