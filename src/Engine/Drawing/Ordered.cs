namespace Zuno.Engine;

/// <summary>A component with a place in the drawing order: what is drawn later covers what is drawn before, and gets the touches first.</summary>
public abstract class Ordered : Component
{
    int depth;
    int? sortingOrder;

    /// <summary>Order within its panel.</summary>
    public int Depth
    {
        get => depth;
        set
        {
            if (depth == value)
                return;
            depth = value;
            Reorder();
        }
    }

    /// <summary>An own place among the panels; null lies in the panel above it.</summary>
    public int? SortingOrder
    {
        get => sortingOrder;
        set
        {
            if (sortingOrder == value)
                return;
            sortingOrder = value;
            Reorder();
        }
    }

    protected void Reorder()
    {
        if (!Gone)
            Object.World?.Drawing.Reorder();
    }
}
