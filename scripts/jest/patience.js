// Tests wait for real answers, which take their time on a busy machine.
require('@testing-library/react-native').configure({ asyncUtilTimeout: 20_000 });
