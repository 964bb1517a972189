namespace Zuno.Game;

/// <summary>An upright body of one unit of mass that can jump and fall over. Heights are those of its feet, 0 on the cakes.</summary>
public sealed class CakeBody
{
    const float Gravity = 30;
    const float HalfFoot = 0.5f, CentreHeight = 1;
    const float FloorHeight = -5;

    bool isInAir;

    public float Height { get; private set; }

    public float Speed { get; private set; }

    /// <summary>Degrees from upright.</summary>
    public float Angle { get; set; }

    /// <summary>Degrees a second.</summary>
    public float Turn { get; private set; }

    /// <summary>It came down, on the cakes or beside them.</summary>
    public event Action<string>? Collided;

    public void Push(float impulse)
    {
        Speed += impulse;
        isInAir = true;
    }

    public void Step(float seconds)
    {
        Fall(seconds);
        if (isInAir)
            return;
        // It rocks on the edge of its foot: back up while its centre is above that, else over.
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(MathF.Abs(Angle)));
        var before = Angle;
        Turn += MathF.Sign(Angle) * float.RadiansToDegrees(Gravity * (sin * CentreHeight - cos * HalfFoot)) * seconds;
        Angle += Turn * seconds;
        if (Angle * before <= 0)
            Angle = Turn = 0;
    }

    void Fall(float seconds)
    {
        var ground = MathF.Abs(Angle) < 90 ? 0 : FloorHeight;
        Speed -= Gravity * seconds;
        Height += Speed * seconds;
        if (Height > ground)
        {
            isInAir = true;
            return;
        }
        (Height, Speed) = (ground, 0);
        if (!isInAir)
            return;
        isInAir = false;
        Collided?.Invoke(ground == 0 ? "CAKE" : "GROUND");
    }
}
