namespace Zuno.Engine;

/// <summary>Works out sums such as "560/2-13" that parts of the kit use for places that follow from a size.</summary>
ref struct LayoutSum
{
    ReadOnlySpan<char> rest;

    public static float Of(string text)
    {
        var sum = new LayoutSum { rest = text };
        var result = sum.Terms();
        return sum.rest.Trim().IsEmpty ? result : throw new FormatException($"'{text}' is no sum");
    }

    float Terms()
    {
        var result = Factors();
        while (true)
        {
            if (Take('+'))
                result += Factors();
            else if (Take('-'))
                result -= Factors();
            else
                return result;
        }
    }

    float Factors()
    {
        var result = Value();
        while (true)
        {
            if (Take('*'))
                result *= Value();
            else if (Take('/'))
                result /= Value();
            else
                return result;
        }
    }

    float Value()
    {
        if (Take('-'))
            return -Value();
        if (Take('('))
        {
            var inner = Terms();
            return Take(')') ? inner : throw new FormatException("a bracket isn't closed");
        }
        var end = 0;
        while (end < rest.Length && (char.IsAsciiDigit(rest[end]) || rest[end] == '.'))
            end++;
        var number = LayoutValues.Number(rest[..end].ToString());
        rest = rest[end..];
        return number;
    }

    bool Take(char sign)
    {
        rest = rest.TrimStart();
        if (rest.IsEmpty || rest[0] != sign)
            return false;
        rest = rest[1..].TrimStart();
        return true;
    }
}
