import { apiClient } from './apiClient';
import { request, send } from './request';

jest.mock('./apiClient', () => ({ ...jest.requireActual('./apiClient'), apiClient: jest.fn() }));

test.each([undefined, {}, { success: true, data: null }])(
  'with the reply %j what was asked for is missing, and an action is done',
  async (reply) => {
    jest.mocked(apiClient).mockResolvedValue(reply);
    await expect(request<object>('GET', '/legal/terms/status')).rejects.toThrow('INVALID_API_RESPONSE');
    await expect(send('POST', '/notifications/read-all')).resolves.toBeUndefined();
  },
);
